import type {Announce} from './announce-for-accessibility.types'

/** Delay in milliseconds before the text is set. Screen readers ignore changes in a live region that has only just been added. */
const UNTIL_KNOWN = 100
/** Delay in milliseconds before the text is removed, so that screen readers don't find outdated messages. */
const SAID_BY = 5000

const place = document.createElement('div')
place.ariaLive = 'polite'
place.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'

let timer: ReturnType<typeof setTimeout>

export const announceForAccessibility: Announce = text => {
  clearTimeout(timer)
  place.textContent = ''
  document.body.append(place)
  timer = setTimeout(() => {
    place.textContent = text
    timer = setTimeout(() => place.remove(), SAID_BY)
  }, UNTIL_KNOWN)
}
