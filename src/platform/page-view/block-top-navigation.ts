import {AFTER_TOUCH} from './may-load'
import {GESTURES} from './shared-history'

/** Of the application itself; signing in and out ends at the second. */
const OUR_PAGES = ['/', '/app-link.html']

const showsApplication = ({origin, pathname}: URL) => origin === window.location.origin && OUR_PAGES.includes(pathname)

/** The last press in a hosted page, or in a frame of one. */
let pressed: {document: Document; at: number} | undefined

export const trackPresses = ({document}: Window) => {
  const note = () => void (pressed = {document, at: Date.now()})
  for (const gesture of GESTURES) document.addEventListener(gesture, note, true)
}

/** Whether the page is loading, or has just loaded. */
const isNew = ({contentDocument, contentWindow}: HTMLIFrameElement) => {
  const [load] = contentDocument ? contentWindow!.performance.getEntriesByType('navigation') : []
  if (!load) return false
  const {loadEventEnd} = load as PerformanceNavigationTiming
  return !loadEventEnd || contentWindow!.performance.now() - loadEventEnd < AFTER_TOUCH
}

/**
 * The page whose press caused the navigation: by a link, a form, or a script that handles the press. A script may also navigate
 * some seconds later. The browser doesn't tell whose script it is, so this counts only if no other page is new: many pages
 * navigate the window by themselves when they load.
 */
function findPressedPage({sourceElement}: NavigateEvent) {
  if (!pressed?.document.hasFocus() || Date.now() - pressed.at > AFTER_TOUCH) return undefined
  const frame = document.activeElement as HTMLIFrameElement
  const isDirect = sourceElement?.ownerDocument === pressed.document || !!pressed.document.defaultView?.event
  const others = Array.from(document.querySelectorAll('iframe')).filter(other => other !== frame)
  return isDirect || !others.some(isNew) ? frame.contentWindow : undefined
}

/** Whether the window would show something else. The application itself opens others for that. */
const leavesApplication = ({destination: {url, sameDocument}, navigationType}: NavigateEvent) =>
  /^(push|replace)$/.test(navigationType) && !sameDocument && /^http/.test(url) && !showsApplication(new URL(url))

/**
 * On phones a hosted page has the top window, here the application has. Many a site leads that window to itself, out of whatever
 * frames it: that would be the end of the application. What the reader has asked for by a press comes in the frame of his page.
 */
export const blockTopNavigation = () => {
  // Older browsers lack it. It doesn't tell of what is typed into the address line.
  const navigation = window.navigation as Navigation | undefined
  navigation?.addEventListener('navigate', event => {
    if (!leavesApplication(event)) return
    event.preventDefault()
    const {url} = event.destination
    const page = findPressedPage(event)
    // To a place within the page nothing is loaded anew.
    const isItself = page?.location.href === url && !url.includes('#')
    if (page && !event.formData && !isItself) page.location.assign(url)
    else console.warn('A hosted page wanted to take the place of the application:', url)
  })
}
