import {getArrowStep} from '#/platform/key-events'

/** Moves the focus between tabs with the arrow keys. Screen readers expect this of an element with the role `tablist`. */
export const tabKeys = {
  onKeyDown(event: KeyboardEvent) {
    const step = getArrowStep(event)
    const tabList = event.currentTarget as HTMLElement
    const tabs = [...tabList.querySelectorAll<HTMLElement>('[role="tab"]')]
    const currentIndex = tabs.indexOf(event.target as HTMLElement)
    if (!step || currentIndex < 0) return
    event.preventDefault()
    tabs.at((currentIndex + step) % tabs.length)!.focus()
  },
}
