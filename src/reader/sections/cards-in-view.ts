interface RowMeasures {
  /** Width of a card including the gap after it. */
  slot: number
  cardWidth: number
  /** Space before the first card. */
  margin: number
}

/** The indices of the visible cards in order. */
export function findCardsInView(offset: number, viewWidth: number, {slot, cardWidth, margin}: RowMeasures, count: number) {
  const first = Math.max(0, Math.floor((offset - margin + slot - cardWidth) / slot))
  const end = Math.min(count, Math.ceil((offset + viewWidth - margin) / slot))
  return Array.from({length: Math.max(0, end - first)}, (_, index) => first + index)
}

/** The card that counts as the current one. The last page does so as soon as only one other card is visible. */
export function findActiveCard(inView: number[], count: number) {
  if (inView.length === 2 && inView.includes(count - 1)) return count - 1
  return inView.length > 2 ? inView[1] : inView[0]
}
