const units = ['B', 'kB', 'MB', 'GB', 'TB', 'PB']

/** Formats a file size in decimal units with at most two decimals, such as "1.48 MB". */
export function getSizeText(bytes: number) {
  let step = 0
  let amount = bytes
  while (amount >= 1000 && step < units.length - 1) {
    step++
    amount = Math.round(bytes / (1000 ** step / 100)) / 100
  }
  return `${amount} ${units[step]}`
}
