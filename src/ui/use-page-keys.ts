import {type RefObject, useEffect, useEffectEvent} from 'react'

import {isKeyHandled} from '#/platform/key-events'

/** Whether the centre of `surface` is visible. Another screen may cover it, for example. */
function isOnTop(surface: HTMLElement) {
  const {left, top, width, height} = surface.getBoundingClientRect()
  return surface.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

/** In browsers, calls `type` for keys pressed anywhere on the page, so that users can turn pages without focusing them first. */
export function usePageKeys(surface: RefObject<HTMLElement | null>, type: (event: KeyboardEvent) => void) {
  const listen = useEffectEvent((event: KeyboardEvent) => {
    if (!isKeyHandled(event) && isOnTop(surface.current!)) type(event)
  })
  useEffect(() => {
    const hear = (event: KeyboardEvent) => listen(event)
    document.addEventListener('keydown', hear)
    return () => document.removeEventListener('keydown', hear)
  }, [])
}
