import type {CopyText} from './clipboard.types'

function copyWithCommand(text: string) {
  const focusedElement = document.activeElement
  const textArea = document.createElement('textarea')
  textArea.value = text
  document.body.append(textArea)
  textArea.select()
  const isCopied = document.execCommand('copy')
  textArea.remove()
  if (focusedElement instanceof HTMLElement) focusedElement.focus()
  if (!isCopied) throw new Error('The browser refused to copy the text')
}

/** Pages without HTTPS have no clipboard API, and browsers may deny access to it. `execCommand` still works in both cases. */
export const copyText: CopyText = async text => {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyWithCommand(text)
  }
}
