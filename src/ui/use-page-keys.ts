import {type RefObject, useEffect, useEffectEvent} from 'react'

import {isKeyHandled} from '#/platform/key-events'

/** Whether the centre of `element` is visible. Another screen may cover it, for example. */
function isOnTop(element: HTMLElement) {
  const {left, top, width, height} = element.getBoundingClientRect()
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

/**
 * In browsers, calls `onKeyDown` for keys pressed anywhere on the page, so that users can turn pages without focusing them first.
 */
export function usePageKeys(element: RefObject<HTMLElement | null>, onKeyDown: (event: KeyboardEvent) => void) {
  const handleKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (!isKeyHandled(event) && isOnTop(element.current!)) onKeyDown(event)
  })
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleKeyDown(event)
    document.addEventListener('keydown', listener)
    return () => document.removeEventListener('keydown', listener)
  }, [])
}
