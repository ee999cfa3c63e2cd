const CHOICES = ['checkbox', 'radio', 'switch', 'tab']
const pressedBy: Partial<Record<string, string[]>> = {' ': CHOICES, Enter: ['link']}

/**
 * In browsers, React Native doesn't press every control by key. This adds the space bar for checkboxes, radio buttons, switches
 * and tabs, and Enter for links without `href`.
 */
export const keyPressHandlers = {
  onKeyDown(event: KeyboardEvent) {
    const control = event.target as HTMLElement
    if (!pressedBy[event.key]?.includes(control.role ?? '')) return
    event.preventDefault()
    control.click()
  },
}
