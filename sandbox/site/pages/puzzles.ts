/*
 * Renders the puzzle page with one playable number puzzle and cards for three others that are
 * announced for tomorrow. The number of the day serves as the seed, so all readers get the same
 * board on the same day without it being stored.
 */
import type {Site} from '#sandbox/site/articles'
import {page} from '#sandbox/site/page'
import {makePuzzle} from '#sandbox/site/sixes'

const DAY = 24 * 60 * 60 * 1000
/**
 * Whole days since 1970 in UTC, so the puzzle changes at midnight UTC and not at the reader's
 * midnight.
 */
const today = () => Math.floor(Date.now() / DAY)

const others = [
  ['Quillword', 'Thirteen clues, one of them honest', '7 4 2'],
  ['The Ladder', 'From COLD to WARM in four steps', '6 1 8'],
  ['Odd Boat Out', 'Nine boats. One can’t swim', '3 9 5'],
]

const board = (grid: number[]) =>
  grid
    .map((value, field) => {
      // Fields are numbered from 0, row by row. Field 8 is in row 2, column 3.
      const place = `row ${Math.floor(field / 6) + 1}, column ${(field % 6) + 1}`
      // Given numbers are disabled, so that they can't be overwritten. A 0 stands for an empty
      // field, as it does on the key that clears one.
      const state = value ? `disabled aria-label="${value}, ${place}"` : `aria-label="Empty, ${place}"`
      return `<button type="button" data-field="${field}" ${state}>${value || ''}</button>`
    })
    .join('')

export function puzzles(site: Site) {
  // Read once, so that the board and `data-day` agree even if midnight passes meanwhile.
  const day = today()
  const keys = [1, 2, 3, 4, 5, 6].map(value => `<button type="button" data-value="${value}">${value}</button>`).join('')
  const cards = others.map(
    ([name, text, dots]) =>
      `<li><span aria-hidden="true">${dots}</span><div><h3>${name}</h3><p>${text}</p><small>Tomorrow</small></div></li>`,
  )
  const body = `
<h1>Puzzles</h1>
<section class="sixes" id="sixes" data-day="${day}" aria-labelledby="sixes-name">
  <header><h2 id="sixes-name">Sixes</h2><p>Every row, column and box holds 1 to 6.</p></header>
  <div class="board" role="group" aria-label="Board">${board(makePuzzle(day))}</div>
  <div class="keys" role="group" aria-label="Numbers">${keys}<button type="button" data-value="0" aria-label="Clear the field">⌫</button></div>
  <p role="status" id="sixes-status"></p>
</section>
<ul class="puzzles">${cards.join('')}</ul>`
  return page({title: 'Puzzles', site, body, scripts: ['sixes.js']})
}
