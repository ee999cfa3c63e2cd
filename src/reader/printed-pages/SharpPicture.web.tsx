import {useLayoutEffect, useRef} from 'react'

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
