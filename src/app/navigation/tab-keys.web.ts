import {readStep} from '#/platform/own-keys'

/** Screen readers hand the arrow keys to a list of tabs as soon as one of them has the focus: they move along it. */
export const tabKeys = {
  onKeyDown(event: KeyboardEvent) {
    const step = readStep(event)
    const list = event.currentTarget as HTMLElement
    const tabs = [...list.querySelectorAll<HTMLElement>('[role="tab"]')]
    const current = tabs.indexOf(event.target as HTMLElement)
    if (!step || current < 0) return
    event.preventDefault()
    tabs.at((current + step) % tabs.length)!.focus()
  },
}
