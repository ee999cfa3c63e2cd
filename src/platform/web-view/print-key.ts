const isPrintKey = ({key, ctrlKey, metaKey, shiftKey, altKey}: KeyboardEvent) => {
  const [isPressed, isOtherPressed] = navigator.userAgent.includes('Mac') ? [metaKey, ctrlKey] : [ctrlKey, metaKey]
  return key.toLowerCase() === 'p' && isPressed && !isOtherPressed && !shiftKey && !altKey
}

/**
 * When the user presses Ctrl+P, or Cmd+P on a Mac, prints the whole web page in the centre of the window. Browsers would print the
 * app's window, which contains only the visible part of the page.
 */
function handleKeyDown(event: KeyboardEvent) {
  if (!isPrintKey(event)) return
  const frame = document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('iframe')
  // Null for pages of other origins, which the app can't print.
  if (!frame?.contentDocument) return
  event.preventDefault()
  frame.contentWindow!.print()
}
addEventListener('keydown', handleKeyDown)
