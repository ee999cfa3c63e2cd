const CHOICES = ['checkbox', 'radio', 'switch', 'tab']
const pressedBy: Partial<Record<string, string[]>> = {' ': CHOICES, Enter: ['link']}

/**
 * React Native for Web doesn't support all keys that users expect. This adds the space bar for checkboxes, radio buttons,
 * switches and tabs, and Enter for links without `href`.
 */
export const keyPressHandlers = {
  onKeyDown(event: KeyboardEvent) {
    const control = event.target as HTMLElement
    if (!pressedBy[event.key]?.includes(control.role ?? '')) return
    event.preventDefault()
    control.click()
  },
}
