let firstPressed: Element | null = null

/** The second tap of a double tap is meant for what the first one hit, not for what has taken its place since. */
function keepFromOthers(event: MouseEvent) {
  const pressed = event.target instanceof Element ? event.target.closest('button, a, [role]') : null
  if (event.detail < 2) firstPressed = pressed
  else if (pressed !== firstPressed) event.stopImmediatePropagation()
}

addEventListener('click', keepFromOthers, {capture: true})
