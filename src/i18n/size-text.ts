const units = ['B', 'kB', 'MB', 'GB', 'TB', 'PB']

/** Formats a file size in decimal units with at most two decimals, such as "1.48 MB". */
export function getSizeText(bytes: number) {
  let unitIndex = 0
  let amount = bytes
  while (amount >= 1000 && unitIndex < units.length - 1) {
    unitIndex++
    amount = Math.round(bytes / (1000 ** unitIndex / 100)) / 100
  }
  return `${amount} ${units[unitIndex]}`
}
