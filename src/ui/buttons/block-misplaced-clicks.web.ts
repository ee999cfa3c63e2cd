let firstControl: Element | null = null

/**
 * Ignores the second click of a double click if it hits a different control, because the first click may have changed the screen.
 */
function blockMisplacedClick(event: MouseEvent) {
  const control = event.target instanceof Element ? event.target.closest('button, a, [role]') : null
  const isFirstClick = event.detail < 2
  if (isFirstClick) firstControl = control
  else if (control !== firstControl) event.stopImmediatePropagation()
}

addEventListener('click', blockMisplacedClick, {capture: true})
