import {useEffect, useEffectEvent, useState} from 'react'

import type {PreviewPictureProps} from './picture.types'
import {decodePreview} from './preview-image'
import {SharpPicture} from './SharpPicture'

/** A neighbour's sharp picture mostly comes sooner than this, and then spares the work on its preview. */
const NEIGHBOUR_WAIT = 200

/** Decoded by ourselves: the browser would keep the pixels of every <img> that was ever shown. */
export function PreviewPicture({uri, box, isCovered, isInView, onRatio, onError}: PreviewPictureProps) {
  const [image, setImage] = useState<ImageBitmap>()
  const take = useEffectEvent((bitmap: ImageBitmap) => {
    onRatio(bitmap.width / bitmap.height)
    setImage(bitmap)
  })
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
      if (isWanted) take(bitmap)
      else bitmap.close()
    }
    load().catch(() => isWanted && fail())
    return () => {
      isWanted = false
      setImage(undefined)
    }
  }, [uri, isDue])
  return image && isDue ? <SharpPicture image={image} box={box} /> : null
}
