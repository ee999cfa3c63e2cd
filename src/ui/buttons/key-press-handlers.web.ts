const CHOICE_ROLES = ['checkbox', 'radio', 'switch', 'tab']
const rolesByKey: Partial<Record<string, string[]>> = {' ': CHOICE_ROLES, Enter: ['link']}

/**
 * React Native for Web doesn't support all keys that users expect. This adds the space bar for checkboxes, radio buttons,
 * switches and tabs, and Enter for links without `href`.
 */
export const keyPressHandlers = {
  onKeyDown(event: KeyboardEvent) {
    // Not `target`: the row around a switch is pressable too, and would press the switch a second time.
    const control = event.currentTarget as HTMLElement
    if (!rolesByKey[event.key]?.includes(control.role ?? '')) return
    event.preventDefault()
    control.click()
  },
}
