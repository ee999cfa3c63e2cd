/** Canvases of pages that have gone: one that the screen knows already shows its next picture much sooner. */
const idle: HTMLCanvasElement[] = []
const MAX_IDLE = 3
let inUse = 0

export const borrowCanvas = () => {
  inUse++
  const canvas = idle.pop() ?? document.createElement('canvas')
  canvas.style.cssText = 'display: block; width: 100%; height: 100%'
  return canvas
}

/** None keeps its pixels once the last picture has gone. */
export const returnCanvas = (canvas: HTMLCanvasElement) => {
  inUse--
  canvas.remove()
  idle.push(canvas)
  for (const gone of idle.splice(inUse ? MAX_IDLE : 0)) Object.assign(gone, {width: 0, height: 0})
}
