import type {CopyText} from './clipboard.types'

function copySelection(text: string) {
  const focused = document.activeElement
  const field = document.createElement('textarea')
  field.value = text
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (focused instanceof HTMLElement) focused.focus()
  if (!isCopied) throw new Error('The browser refused to copy the text')
}

/** Pages without HTTPS have no clipboard API, and browsers may deny access to it. `execCommand` still works in both cases. */
export const copyText: CopyText = async text => {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copySelection(text)
  }
}
