import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react'

import type {PreviewPictureProps} from './picture.types'
import {decodePreview, takePreparedPreview} from './preview-image'
import {SharpPicture} from './SharpPicture'

/** Milliseconds before the preview of a neighbouring page is decoded. */
const NEIGHBOUR_WAIT_MILLIS = 200

/** Stores the aspect ratio: the image has no size after its pixels were transferred to a canvas. */
const withRatio = (image: ImageBitmap) => ({image, ratio: image.width / image.height})

/** Decodes the preview without an `<img>`: browsers keep the pixels of every `<img>` in memory. */
export function PreviewPicture({uri, box, isCovered, isInView, onRatio, onError}: PreviewPictureProps) {
  const [preview, setPreview] = useState(() => {
    const prepared = isInView && !isCovered ? takePreparedPreview(uri) : undefined
    return prepared && withRatio(prepared)
  })
  const isPreparedPreviewShown = useRef(Boolean(preview))
  const ratio = preview?.ratio
  const reportRatio = useEffectEvent(onRatio)
  useLayoutEffect(() => {
    if (ratio) reportRatio(ratio)
  }, [ratio])
  const reportError = useEffectEvent(onError)

  // Usually the sharp image of a neighbouring page is ready before the wait ends, and no preview is needed.
  const [hasWaited, setHasWaited] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), NEIGHBOUR_WAIT_MILLIS)
    return () => clearTimeout(timer)
  }, [])
  const isNeeded = !isCovered && (isInView || hasWaited)

  useEffect(() => {
    if (!isNeeded) return
    let isCurrent = true
    const load = async () => {
      const bitmap = await decodePreview(uri)
      if (isCurrent) setPreview(withRatio(bitmap))
      else bitmap.close()
    }
    // The first render may already display a preview that was decoded in advance.
    if (!isPreparedPreviewShown.current) load().catch(() => isCurrent && reportError())
    return () => {
      isCurrent = false
      setPreview(undefined)
      isPreparedPreviewShown.current = false
    }
  }, [uri, isNeeded])
  return preview && isNeeded ? <SharpPicture image={preview.image} box={box} /> : null
}
