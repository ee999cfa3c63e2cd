import type {Announce} from './announce-for-accessibility.types'

/** A screen reader speaks of a change only in a place that it knows already. */
const UNTIL_KNOWN = 100
/** Nobody should come upon old news. */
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
