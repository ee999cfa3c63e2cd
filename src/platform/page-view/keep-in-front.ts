import {AFTER_TOUCH} from './may-load'
import {GESTURES} from './shared-history'

/** Of the application itself; signing in and out ends at the second. */
const OUR_PAGES = ['/', '/app-link.html']

const showsApplication = ({origin, pathname}: URL) => origin === window.location.origin && OUR_PAGES.includes(pathname)

const isSamePage = (one: string, other: string) => one.split('#')[0] === other.split('#')[0]

/** Where the reader last pressed something in a hosted page. */
let pressed: {document: Document; at: number} | undefined

export const followPresses = ({document}: Window) => {
  const note = () => void (pressed = {document, at: Date.now()})
  for (const gesture of GESTURES) document.addEventListener(gesture, note, true)
}

/** The page that has the focus, if it has just been pressed. One that was left since has no window any more. */
const findPressed = () =>
  pressed?.document.hasFocus() && Date.now() - pressed.at < AFTER_TOUCH ? pressed.document.defaultView : undefined

/** Whether the window would show something else. The application itself opens others for that. */
const leavesApplication = ({destination: {url, sameDocument}, navigationType}: NavigateEvent) =>
  /^(push|replace)$/.test(navigationType) && !sameDocument && /^http/.test(url) && !showsApplication(new URL(url))

/**
 * On phones a hosted page has the top window, here the application has. Many a site leads that window to itself, out of whatever
 * frames it: that would be the end of the application. What the reader has asked for by a press comes in the frame of his page.
 */
export const keepInFront = () => {
  // Older browsers lack it. It doesn't tell of what is typed into the address line.
  const navigation = window.navigation as Navigation | undefined
  navigation?.addEventListener('navigate', event => {
    if (!leavesApplication(event)) return
    event.preventDefault()
    const {url} = event.destination
    const page = findPressed()
    if (page && !event.formData && !isSamePage(page.location.href, url)) page.location.assign(url)
    else console.warn('A hosted page wanted to take the place of the application:', url)
  })
}
