import {GESTURE_TIME} from './may-load'
import {GESTURES} from './shared-history'

/** Pages of the application itself. Sign-in and sign-out redirect to `app-link.html`. */
const OUR_PAGES = ['/', '/app-link.html']

const showsApplication = ({origin, pathname}: URL) => origin === window.location.origin && OUR_PAGES.includes(pathname)

/** The last click or key press in a hosted page, or in a frame of one. */
let pressed: {document: Document; at: number} | undefined

export const trackPresses = ({document}: Window) => {
  const note = () => void (pressed = {document, at: Date.now()})
  for (const gesture of GESTURES) document.addEventListener(gesture, note, true)
}

/** Whether the page is loading, or has just loaded. */
const hasJustLoaded = ({contentDocument, contentWindow}: HTMLIFrameElement) => {
  const [load] = contentDocument ? contentWindow!.performance.getEntriesByType('navigation') : []
  if (!load) return false
  const {loadEventEnd} = load as PerformanceNavigationTiming
  return !loadEventEnd || contentWindow!.performance.now() - loadEventEnd < GESTURE_TIME
}

/**
 * Returns the page in which a user gesture caused the navigation: by a link, a form, or an event handler. A script may also
 * navigate seconds after the gesture. Browsers don't report whose script it is, so this counts only if no other page has just
 * loaded: many pages navigate the top window when they load.
 */
function findPressedPage({sourceElement}: NavigateEvent) {
  if (!pressed?.document.hasFocus() || Date.now() - pressed.at > GESTURE_TIME) return undefined
  const frame = document.activeElement as HTMLIFrameElement
  const isDirect = sourceElement?.ownerDocument === pressed.document || !!pressed.document.defaultView?.event
  const others = Array.from(document.querySelectorAll('iframe')).filter(other => other !== frame)
  return isDirect || !others.some(hasJustLoaded) ? frame.contentWindow : undefined
}

/** Whether the navigation would replace the application. The application itself never navigates to other pages. */
const leavesApplication = ({destination: {url, sameDocument}, navigationType}: NavigateEvent) =>
  /^(push|replace)$/.test(navigationType) && !sameDocument && /^http/.test(url) && !showsApplication(new URL(url))

/**
 * On phones, the hosted page is the top window. In a browser, the application is. Many sites navigate the top window to their own
 * page to break out of frames, which would close the application. These navigations are blocked; if the user caused one, its
 * address loads in the frame of the page.
 */
export const blockTopNavigation = () => {
  // Firefox before 147 and Safari before 26.2 lack it. It has no events for addresses typed into the address bar.
  const navigation = window.navigation as Navigation | undefined
  navigation?.addEventListener('navigate', event => {
    if (!leavesApplication(event)) return
    event.preventDefault()
    const {url} = event.destination
    const page = findPressedPage(event)
    // Loading the same address again would start an endless loop. An address with a `#` only scrolls.
    const isItself = page?.location.href === url && !url.includes('#')
    if (page && !event.formData && !isItself) page.location.assign(url)
    else console.warn('A hosted page wanted to take the place of the application:', url)
  })
}
