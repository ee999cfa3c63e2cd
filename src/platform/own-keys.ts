/** Whatever else has the focus, such as the tab of a section that was just chosen, has no use for the keys of pages. */
const HAS_KEYS_OF_ITS_OWN = 'input, textarea, select, [contenteditable], [role="slider"], [role="menu"]'

/** Whether a key that is pressed in a browser is taken by what has the focus. */
export const isKeyTaken = (event: KeyboardEvent) =>
  event.defaultPrevented || (event.target as Element).closest(HAS_KEYS_OF_ITS_OWN) !== null

/** Who types a text, as on the keyboard of a phone, may otherwise go by finger or mouse. */
export const isOfKeyboardUser = (event: KeyboardEvent) => event.key === 'Tab' || !isKeyTaken(event)

const steps: Partial<Record<string, number>> = {ArrowLeft: -1, ArrowRight: 1}

/** Whether an arrow key leads back or on; together with others it is the browser's. */
export const readStep = ({key, ctrlKey, metaKey, altKey}: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'altKey'>) =>
  ctrlKey || metaKey || altKey ? undefined : steps[key]
