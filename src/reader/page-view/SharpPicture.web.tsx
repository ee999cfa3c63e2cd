/*
 * Shows an image bitmap in a canvas borrowed from the pool, inside a div placed at `box`. One
 * effect holds the canvas while the component is mounted, and a second moves each new image into
 * it.
 */
import {useLayoutEffect, useRef} from 'react'

import {borrowCanvas, returnCanvas} from './canvas-pool'
import type {SharpPictureProps} from './picture.types'

/** Takes the pixels over without copying them. */
export function SharpPicture({image, box, testID}: SharpPictureProps) {
  const frame = useRef<HTMLDivElement>(null)
  const canvas = useRef<HTMLCanvasElement>(null)
  // Must stand before the next effect, which reads `canvas.current` on the first run.
  useLayoutEffect(() => {
    const element = borrowCanvas()
    canvas.current = element
    frame.current!.append(element)
    return () => returnCanvas(element)
  }, [])
  useLayoutEffect(() => {
    const pixels = image as ImageBitmap
    const {width, height} = pixels
    const element = canvas.current!
    // Assigning a size clears a canvas, even if the size is the same.
    if (element.width !== width || element.height !== height) Object.assign(element, {width, height})
    element.getContext('bitmaprenderer')!.transferFromImageBitmap(pixels)
  }, [image])
  const {x, y, width, height} = box
  return <div ref={frame} data-testid={testID} aria-hidden style={{position: 'absolute', left: x, top: y, width, height}} />
}
