import {useEffect, useRef, useState} from 'react'

import {pdfPages, releasePdfImage} from '#/platform/pdf-pages/pdf-pages'
import type {PdfDrawing, PdfPicture} from '#/platform/pdf-pages/pdf-pages.types'

/**
 * Draws a part of a PDF as an image. Returns the previous image until the new one is ready, and undefined if there is no `plan`.
 */
export const usePdfPicture = <Plan extends PdfDrawing>(
  plan: Plan | undefined,
  order: number,
  onError: (error: unknown) => void,
): {plan: Plan; picture: PdfPicture} | undefined => {
  const [drawn, setDrawn] = useState<{plan: Plan; picture: PdfPicture}>()
  const latest = useRef({plan, order, onError})
  useEffect(() => {
    latest.current = {plan, order, onError}
  })

  const key = plan && JSON.stringify([plan.uri, plan.area, plan.width, plan.height])
  useEffect(() => {
    const asked = latest.current.plan
    if (!asked) return setDrawn(undefined)
    const calledOff = new AbortController()
    pdfPages
      .draw(asked, () => latest.current.order, calledOff.signal)
      .then(
        picture => {
          if (!picture) return
          if (calledOff.signal.aborted) releasePdfImage(picture.image)
          else setDrawn({plan: asked, picture})
        },
        error => !calledOff.signal.aborted && latest.current.onError(error),
      )
    return () => calledOff.abort()
  }, [key])

  return drawn
}
