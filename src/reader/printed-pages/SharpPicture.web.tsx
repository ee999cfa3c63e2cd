import {useEffect, useLayoutEffect, useRef} from 'react'

import {onGraphicsMemoryLost} from './graphics-memory'
import type {SharpPictureProps} from './picture.types'

/** Transfers the pixels to the canvas without copying them. */
export function SharpPicture({image, box, testID}: SharpPictureProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useLayoutEffect(() => {
    // On phones, pages are drawn into image files instead.
    const pixels = image as ImageBitmap
    const {width, height} = pixels
    const element = canvas.current!
    if (element.width !== width || element.height !== height) Object.assign(element, {width, height})
    element.getContext('bitmaprenderer')!.transferFromImageBitmap(pixels)
  }, [image])
  useEffect(() => {
    let isCurrent = true
    const displayAgain = async () => {
      // Chromium displays the canvas as a white area, but still has the pixels in its main memory.
      const pixels = await createImageBitmap(canvas.current!)
      if (isCurrent) canvas.current!.getContext('bitmaprenderer')!.transferFromImageBitmap(pixels)
      else pixels.close()
    }
    const stopListening = onGraphicsMemoryLost(() => void displayAgain())
    return () => {
      isCurrent = false
      stopListening()
    }
  }, [image])
  useLayoutEffect(() => {
    const element = canvas.current!
    // Frees the memory now instead of at the next garbage collection.
    return () => void Object.assign(element, {width: 0, height: 0})
  }, [])
  const {x, y, width, height} = box
  return (
    <div data-testid={testID} aria-hidden style={{position: 'absolute', left: x, top: y, width, height}}>
      <canvas ref={canvas} style={{display: 'block', width: '100%', height: '100%'}} />
    </div>
  )
}
