import {type KeyboardEvent, useEffect, useEffectEvent, useRef} from 'react'

import {createPointerHand} from './pointer-hand'
import {listenToPointers} from './pointers'
import type {HandCommands, TouchSurfaceProps} from './touch-surface.types'
import {listenToWheel} from './wheel'

/** A zoomed page moves by this share of the view, and turns where it can't move on. */
const SHIFT = 0.6

const keys: Record<string, (commands: HandCommands, onFirst: () => void, onLast: () => void) => void> = {
  ArrowRight: commands => commands.shift(-SHIFT, 0) || commands.step(1),
  ArrowLeft: commands => commands.shift(SHIFT, 0) || commands.step(-1),
  ArrowDown: commands => commands.shift(0, -SHIFT),
  ArrowUp: commands => commands.shift(0, SHIFT),
  Home: (_, onFirst) => onFirst(),
  End: (_, __, onLast) => onLast(),
  '+': commands => commands.zoomBy(1.5),
  '=': commands => commands.zoomBy(1.5),
  '-': commands => commands.zoomBy(1 / 1.5),
}

/** Whatever else has the focus, such as the tab of a section that was just chosen, has no use for these keys. */
const HAS_KEYS_OF_ITS_OWN = 'input, textarea, select, [contenteditable], [role="slider"], [role="menu"]'

/** Whether nothing else lies over the middle of it, such as another screen. */
function isOnTop(surface: HTMLElement) {
  const {left, top, width, height} = surface.getBoundingClientRect()
  return surface.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

export function TouchSurface({commands, onTap, onFirst, onLast, label, children}: TouchSurfaceProps) {
  const surface = useRef<HTMLDivElement>(null)
  const getCommands = useEffectEvent(() => commands)
  const tap = useEffectEvent(onTap)
  useEffect(() => {
    const stopPointers = listenToPointers(surface.current!, createPointerHand(getCommands, tap))
    const stopWheel = listenToWheel(surface.current!, getCommands)
    return () => {
      stopPointers()
      stopWheel()
    }
  }, [])

  const type = (event: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'altKey' | 'preventDefault'>) => {
    const act = event.ctrlKey || event.metaKey || event.altKey ? undefined : keys[event.key]
    if (!act) return
    event.preventDefault()
    act(commands, onFirst, onLast)
  }

  // The reader turns the pages without having to reach them with the keyboard first.
  const typeWithoutFocus = useEffectEvent((event: globalThis.KeyboardEvent) => {
    const isTaken = event.defaultPrevented || (event.target as Element).closest(HAS_KEYS_OF_ITS_OWN)
    if (!isTaken && isOnTop(surface.current!)) type(event)
  })
  useEffect(() => {
    const listen = (event: globalThis.KeyboardEvent) => typeWithoutFocus(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [])

  return (
    <div
      ref={surface}
      tabIndex={0}
      role="group"
      aria-label={label}
      onKeyDown={type}
      style={{position: 'absolute', inset: 0, overflow: 'hidden', touchAction: 'none', userSelect: 'none'}}
    >
      {children}
    </div>
  )
}
