import {useEffect, useRef, useState} from 'react'

import {pdfPages, releasePdfImage} from '#/platform/pdf-pages/pdf-pages'
import type {PdfDrawing, PdfPicture} from '#/platform/pdf-pages/pdf-pages.types'

/**
 * Draws a part of a PDF as an image. Returns the previous image until the new one is ready, and undefined if there is no `plan`.
 */
export const usePdfPicture = <Plan extends PdfDrawing>(
  plan: Plan | undefined,
  /** Images with a lower number are drawn first. */
  order: number,
  onError: (error: unknown) => void,
): {plan: Plan; picture: PdfPicture} | undefined => {
  const [drawing, setDrawing] = useState<{plan: Plan; picture: PdfPicture}>()
  const latestOptions = useRef({plan, order, onError})
  useEffect(() => {
    latestOptions.current = {plan, order, onError}
  })

  const key = plan && JSON.stringify([plan.uri, plan.area, plan.width, plan.height])
  useEffect(() => {
    const requestedPlan = latestOptions.current.plan
    if (!requestedPlan) return setDrawing(undefined)
    const abortController = new AbortController()
    pdfPages
      .draw(requestedPlan, () => latestOptions.current.order, abortController.signal)
      .then(
        picture => {
          const wasAbortedWhileDrawing = !picture
          if (wasAbortedWhileDrawing) return
          const wasAbortedAfterDrawing = abortController.signal.aborted
          if (wasAbortedAfterDrawing) releasePdfImage(picture.image)
          else setDrawing({plan: requestedPlan, picture})
        },
        error => !abortController.signal.aborted && latestOptions.current.onError(error),
      )
    return () => abortController.abort()
  }, [key])

  return drawing
}
