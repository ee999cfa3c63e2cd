const CHOICES = ['checkbox', 'radio', 'switch', 'tab']

/** The space bar presses a choice, too; buttons know that by themselves. */
export const choiceKeys = {
  onKeyDown(event: KeyboardEvent) {
    const control = event.target as HTMLElement
    if (event.key !== ' ' || !CHOICES.includes(control.role ?? '')) return
    event.preventDefault()
    control.click()
  },
}
