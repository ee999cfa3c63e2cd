/*
 * Builds a sudoku as a fragment of HTML that brings its own script. The server decides which cells
 * are fixed, and the browser checks the whole board again after each input.
 */
import {sudokuGrid} from '#sandbox/content/print/sudoku'

/** A sudoku to fill in; digits that meet their like in a row, column or box turn red. */
export function puzzlePage() {
  // Cells are numbered row by row from 0, so cell 40 is row 5, column 5. Given digits become plain
  // text and empty cells become inputs.
  const cells = sudokuGrid('today web', 34).map((digit, cell) =>
    digit
      ? `<b>${digit}</b>`
      : `<input inputmode="numeric" maxlength="1" aria-label="Row ${Math.floor(cell / 9) + 1}, column ${(cell % 9) + 1}">`,
  )
  // The script depends on the cells being the direct children in grid order, because it derives
  // row, column and box from their position. The board counts as solved when it is full and
  // nothing clashes; it isn't compared with a stored solution.
  return `<h1>Sudoku</h1><p class="soft">Every row, column and box holds the digits 1 to 9. The kettle is optional.</p>
<div class="sudoku">${cells.join('')}</div><p id="verdict" role="status"></p>
<script>
  const cells = [...document.querySelectorAll('.sudoku > *')]
  const digit = cell => cell.value ?? cell.textContent
  const meets = (a, b) => Math.floor(a / 9) === Math.floor(b / 9) || a % 9 === b % 9 || (Math.floor(a / 27) === Math.floor(b / 27) && Math.floor((a % 9) / 3) === Math.floor((b % 9) / 3))
  document.querySelector('.sudoku').addEventListener('input', event => {
    event.target.value = event.target.value.replace(/[^1-9]/g, '')
    cells.forEach((cell, a) => cell.classList.toggle('wrong', digit(cell) !== '' && cells.some((other, b) => a !== b && digit(cell) === digit(other) && meets(a, b))))
    const solved = cells.every(cell => digit(cell) && !cell.classList.contains('wrong'))
    document.querySelector('#verdict').textContent = solved ? 'Solved. Very nicely done.' : ''
  })
</script>`
}
