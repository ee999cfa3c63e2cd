interface RowMeasures {
  /** Width of a card including the gap after it. */
  slotWidth: number
  cardWidth: number
  /** Space before the first card. */
  margin: number
}

/** The indices of the visible cards in order. */
export function findCardsInView(offset: number, viewWidth: number, {slotWidth, cardWidth, margin}: RowMeasures, count: number) {
  const firstIndex = Math.max(0, Math.floor((offset - margin + slotWidth - cardWidth) / slotWidth))
  const endIndex = Math.min(count, Math.ceil((offset + viewWidth - margin) / slotWidth))
  return Array.from({length: Math.max(0, endIndex - firstIndex)}, (_, index) => firstIndex + index)
}

/**
 * Returns the card that counts as the current one: the second of three or more visible cards, otherwise the first. If only the
 * last two cards are visible, returns the last one.
 */
export function findActiveCard(inView: number[], count: number) {
  if (inView.length === 2 && inView.includes(count - 1)) return count - 1
  return inView.length > 2 ? inView[1] : inView[0]
}
