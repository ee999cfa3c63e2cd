import {getArrowStep} from '#/platform/key-events'

/** Moves the focus between tabs with the arrow keys. Screen readers expect this of an element with the role `tablist`. */
export const tabKeys = {
  onKeyDown(event: KeyboardEvent) {
    const step = getArrowStep(event)
    const list = event.currentTarget as HTMLElement
    const tabs = [...list.querySelectorAll<HTMLElement>('[role="tab"]')]
    const current = tabs.indexOf(event.target as HTMLElement)
    if (!step || current < 0) return
    event.preventDefault()
    tabs.at((current + step) % tabs.length)!.focus()
  },
}
