const CHOICES = ['checkbox', 'radio', 'switch', 'tab']
const pressedBy: Partial<Record<string, string[]>> = {' ': CHOICES, Enter: ['link']}

/** The space bar presses a choice, too, and Enter a link that leads to no address; buttons know that by themselves. */
export const choiceKeys = {
  onKeyDown(event: KeyboardEvent) {
    const control = event.target as HTMLElement
    if (!pressedBy[event.key]?.includes(control.role ?? '')) return
    event.preventDefault()
    control.click()
  },
}
