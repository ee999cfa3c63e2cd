const units = ['B', 'kB', 'MB', 'GB', 'TB', 'PB']

/** Formats a file size in decimal units with at most two decimals, such as "1.48 MB". */
export function getSizeText(bytes: number) {
  let unitIndex = 0
  let amount = bytes
  while (amount >= 1000 && unitIndex < units.length - 1) {
    unitIndex++
    const bytesPerUnit = 1000 ** unitIndex
    const hundredths = Math.round(bytes / (bytesPerUnit / 100))
    // The loop compares the rounded amount, so that 999,995 bytes become "1 MB" and not "1000 kB".
    amount = hundredths / 100
  }
  return `${amount} ${units[unitIndex]}`
}
