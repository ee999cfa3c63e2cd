import {GESTURES, sharedHistory} from './page-view/shared-history'
import {isKeyTaken} from './own-keys'
import type {Unsubscribe} from './subscription'

/**
 * Makes the browser's back button work like Android's. The button can only go back in the session history, so the application
 * adds entries that change nothing. They are added during a user gesture, because browsers skip entries that were added without
 * one.
 */
const STEPS_READY = 8
/**
 * For this long after a tap, in milliseconds, "back" doesn't leave the application. A busy browser may report a press of the back
 * button that came before the tap only after it.
 */
const HASTE = 300

const listeners: (() => boolean)[] = []
let isStarted = false
let known = 0
let isLeaving = false
/** Runs for a short time after each tap. */
let tap: ReturnType<typeof setTimeout> | undefined

const stepsLeft = () => (history.state as {backSteps?: number} | null)?.backSteps ?? 0

const addStep = () => history.pushState({backSteps: stepsLeft() + 1}, '')

function layUpSteps() {
  isLeaving = false
  if (sharedHistory.isCovered) addStep()
  while (stepsLeft() < STEPS_READY) addStep()
  sharedHistory.isCovered = false
  known = stepsLeft()
}

/**
 * Goes back to the page before the application. Entries of hosted pages may lie in between, so `followMove` calls this again
 * until it is reached.
 */
function leave() {
  isLeaving = true
  history.go(-stepsLeft() || -1)
}

/** Modals close on the `keyup` event of Escape. */
const isWindowOpen = () => document.querySelector('[role="dialog"][aria-modal="true"]') !== null

const goBack = () => [...listeners].reverse().some(listener => listener())

function press() {
  if (isWindowOpen()) return void document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}))
  if (!goBack() && !tap) leave()
}

function noteTap() {
  clearTimeout(tap)
  tap = setTimeout(() => (tap = undefined), HASTE)
}

/** The `keydown` event of Escape, if no modal was open. */
let escape: KeyboardEvent | undefined

const beginEscape = (event: KeyboardEvent) => {
  escape = event.key === 'Escape' && !event.isComposing && !isWindowOpen() ? event : undefined
}

/** The Escape key also goes back, but never leaves the application. */
function endEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || !escape || escape.defaultPrevented) return
  escape = undefined
  // First leaves the focused text field, as the back button on phones first closes the keyboard.
  if (isKeyTaken(event)) (event.target as HTMLElement).blur()
  else goBack()
}

function followMove() {
  const isBack = stepsLeft() < known
  known = stepsLeft()
  if (isLeaving) leave()
  else if (isBack && !sharedHistory.isPageMoving) press()
}

function start() {
  isStarted = true
  known = stepsLeft()
  window.addEventListener('popstate', followMove)
  document.addEventListener('click', noteTap, true)
  for (const gesture of GESTURES) document.addEventListener(gesture, layUpSteps, true)
  sharedHistory.notePress = layUpSteps
  // Text fields stop the propagation of key events, so this listens in the capture phase.
  document.addEventListener('keydown', beginEscape, true)
  document.addEventListener('keyup', endEscape)
}

/** The latest listener is called first. If it returns true, no other listener is called. */
export const onBackButton = (listener: () => boolean): Unsubscribe => {
  if (!isStarted) start()
  listeners.push(listener)
  return () => void listeners.splice(listeners.indexOf(listener), 1)
}
