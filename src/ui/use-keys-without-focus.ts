import {type RefObject, useEffect, useEffectEvent} from 'react'

import {isKeyTaken} from '#/platform/own-keys'

/** Whether nothing else lies over the middle of it, such as another screen. */
function isOnTop(surface: HTMLElement) {
  const {left, top, width, height} = surface.getBoundingClientRect()
  return surface.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

/** In a browser one turns the pages on screen without having to reach them with the keyboard first. */
export function useKeysWithoutFocus(surface: RefObject<HTMLElement | null>, type: (event: KeyboardEvent) => void) {
  const listen = useEffectEvent((event: KeyboardEvent) => {
    if (!isKeyTaken(event) && isOnTop(surface.current!)) type(event)
  })
  useEffect(() => {
    const hear = (event: KeyboardEvent) => listen(event)
    document.addEventListener('keydown', hear)
    return () => document.removeEventListener('keydown', hear)
  }, [])
}
