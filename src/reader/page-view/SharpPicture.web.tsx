import {useLayoutEffect, useRef} from 'react'

import type {SharpPictureProps} from './picture.types'

/** Takes the pixels over without copying them. */
export function SharpPicture({image, box, testID}: SharpPictureProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useLayoutEffect(() => {
    const pixels = image as ImageBitmap
    const element = canvas.current!
    Object.assign(element, {width: pixels.width, height: pixels.height})
    element.getContext('bitmaprenderer')!.transferFromImageBitmap(pixels)
  }, [image])
  useLayoutEffect(() => {
    const element = canvas.current!
    return () => void Object.assign(element, {width: 0, height: 0})
  }, [])
  const {x, y, width, height} = box
  return <canvas ref={canvas} data-testid={testID} aria-hidden style={{position: 'absolute', left: x, top: y, width, height}} />
}
