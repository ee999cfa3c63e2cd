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
  if (!isCopied) throw new Error('The browser lets nothing be copied')
}

/** A page that wasn't served securely has no clipboard, and a browser may refuse it. Both still copy what is selected. */
export const copyText: CopyText = async text => {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copySelection(text)
  }
}
