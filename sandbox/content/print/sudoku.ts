/*
 * Generates sudoku puzzles and draws them as SVG. sudokuGrid shuffles a valid full grid and
 * empties cells one by one, asking solutions each time whether the puzzle still has a single
 * answer; sudoku draws what is left.
 */
import {randomOf} from '#sandbox/content/random'

const digits = [0, 1, 2, 3, 4, 5, 6, 7, 8]

/**
 * Counts the ways to fill the grid, stopping at limit. It branches on the empty cell with the
 * fewest free digits to keep the search small, and sets that cell back to 0 before it returns.
 */
function solutions(grid: number[], limit: number): number {
  let best = -1
  let options: number[] = []
  for (let cell = 0; cell < 81; cell++) {
    if (grid[cell]) continue
    const row = Math.floor(cell / 9)
    const column = cell % 9
    const taken = new Set(
      digits.flatMap(n => [
        grid[row * 9 + n],
        grid[n * 9 + column],
        grid[(row - (row % 3) + Math.floor(n / 3)) * 9 + column - (column % 3) + (n % 3)],
      ]),
    )
    const free = [1, 2, 3, 4, 5, 6, 7, 8, 9].filter(digit => !taken.has(digit))
    if (best < 0 || free.length < options.length) [best, options] = [cell, free]
    if (!free.length) return 0
  }
  if (best < 0) return 1
  let found = 0
  for (const digit of options) {
    grid[best] = digit
    found += solutions(grid, limit - found)
    if (found >= limit) break
  }
  grid[best] = 0
  return found
}

/** A sudoku with exactly one solution, row by row. 0 is an empty cell. */
export function sudokuGrid(name: string, givens: number) {
  const random = randomOf(name)
  const bands = random.shuffled([0, 1, 2]).flatMap(band => random.shuffled([0, 1, 2]).map(row => band * 3 + row))
  const stacks = random.shuffled([0, 1, 2]).flatMap(stack => random.shuffled([0, 1, 2]).map(column => stack * 3 + column))
  const symbols = random.shuffled([1, 2, 3, 4, 5, 6, 7, 8, 9])
  // Rows of a band are shifted by 3 and each band by one more: rows 0 to 3 start at 0, 3, 6 and 1.
  // Shuffling within and between bands keeps the rules intact.
  const grid = bands.flatMap(row => stacks.map(column => symbols[(row * 3 + Math.floor(row / 3) + column) % 9] as number))
  let left = 81
  for (const cell of random.shuffled(grid.map((_, index) => index))) {
    if (left <= givens) break
    const digit = grid[cell] as number
    grid[cell] = 0
    // Two solutions are enough to reject a removal. If too few cells can be emptied, more than
    // givens remain.
    if (solutions([...grid], 2) === 1) left--
    else grid[cell] = digit
  }
  return grid
}

export function sudoku(name: string, givens: number) {
  const cells = sudokuGrid(name, givens).map((digit, cell) => {
    const x = (cell % 9) * 50
    const y = Math.floor(cell / 9) * 50
    return digit ? `<text x="${x + 25}" y="${y + 35}" text-anchor="middle" font-family="Sans" font-size="28">${digit}</text>` : ''
  })
  const lines = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].map(
    n => `<path d="M${n * 50} 0V450M0 ${n * 50}H450" stroke="#1b1a18" stroke-width="${n % 3 ? 1 : 3.5}"/>`,
  )
  return `<svg viewBox="-2 -2 454 454" style="width:100%;display:block">${lines.join('')}${cells.join('')}</svg>`
}
