import type {Announce} from './announce-for-accessibility.types'

const ANNOUNCE_DELAY_MILLIS = 100
const REMOVE_DELAY_MILLIS = 5000

const liveRegion = document.createElement('div')
liveRegion.ariaLive = 'polite'
liveRegion.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'

let timer: ReturnType<typeof setTimeout>

export const announceForAccessibility: Announce = text => {
  clearTimeout(timer)
  liveRegion.textContent = ''
  document.body.append(liveRegion)
  // Screen readers ignore changes in a live region that has only just been added.
  timer = setTimeout(() => {
    liveRegion.textContent = text
    // Otherwise, screen readers would find outdated messages.
    timer = setTimeout(() => liveRegion.remove(), REMOVE_DELAY_MILLIS)
  }, ANNOUNCE_DELAY_MILLIS)
}
