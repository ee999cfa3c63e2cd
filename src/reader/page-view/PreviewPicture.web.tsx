import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react'

import type {PreviewPictureProps} from './picture.types'
import {decodePreview, takePreparedPreview} from './preview-image'
import {SharpPicture} from './SharpPicture'

/** A neighbour's sharp picture mostly comes sooner than this, and then spares the work on its preview. */
const NEIGHBOUR_WAIT = 200

/** A canvas takes the pixels away from an image, and its size with them. */
const withRatio = (image: ImageBitmap) => ({image, ratio: image.width / image.height})

/** Decoded by ourselves: the browser would keep the pixels of every <img> that was ever shown. */
export function PreviewPicture({uri, box, isCovered, isInView, onRatio, onError}: PreviewPictureProps) {
  const [shown, setShown] = useState(() => {
    const prepared = isInView && !isCovered ? takePreparedPreview(uri) : undefined
    return prepared && withRatio(prepared)
  })
  const hasPrepared = useRef(Boolean(shown))
  const ratio = shown?.ratio
  const tell = useEffectEvent(onRatio)
  useLayoutEffect(() => {
    if (ratio) tell(ratio)
  }, [ratio])
  const fail = useEffectEvent(onError)

  const [hasWaited, setHasWaited] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), NEIGHBOUR_WAIT)
    return () => clearTimeout(timer)
  }, [])
  const isDue = !isCovered && (isInView || hasWaited)

  useEffect(() => {
    if (!isDue) return
    let isWanted = true
    const load = async () => {
      const bitmap = await decodePreview(uri)
      if (isWanted) setShown(withRatio(bitmap))
      else bitmap.close()
    }
    if (!hasPrepared.current) load().catch(() => isWanted && fail())
    hasPrepared.current = false
    return () => {
      isWanted = false
      setShown(undefined)
    }
  }, [uri, isDue])
  return shown && isDue ? <SharpPicture image={shown.image} box={box} /> : null
}
