import type {Announce} from './announce-for-accessibility.types'

/** Delay in milliseconds before the text is set. Screen readers ignore changes in a live region that has only just been added. */
const ANNOUNCE_DELAY = 100
/** Delay in milliseconds before the text is removed, so that screen readers don't find outdated messages. */
const REMOVE_DELAY = 5000

const liveRegion = document.createElement('div')
liveRegion.ariaLive = 'polite'
liveRegion.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'

let timer: ReturnType<typeof setTimeout>

export const announceForAccessibility: Announce = text => {
  clearTimeout(timer)
  liveRegion.textContent = ''
  document.body.append(liveRegion)
  timer = setTimeout(() => {
    liveRegion.textContent = text
    timer = setTimeout(() => liveRegion.remove(), REMOVE_DELAY)
  }, ANNOUNCE_DELAY)
}
