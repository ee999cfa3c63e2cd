/** A sudoku with 36 cells: each row, column and box of 2 × 3 contains 1 to 6. Empty cells are 0. */
export type Grid = number[]

const SIZE = 6
const all = Array.from({length: SIZE}, (_, index) => index)

const peersOf = all.flatMap(row =>
  all.map(column => {
    const isPeer = (r: number, c: number) =>
      r === row || c === column || (r >> 1 === row >> 1 && Math.floor(c / 3) === Math.floor(column / 3))
    return all.flatMap(r => all.flatMap(c => ((r !== row || c !== column) && isPeer(r, c) ? [r * SIZE + c] : [])))
  }),
)

/** A small random number generator that returns the same sequence for the same seed. */
const random = (seed: number) => () => {
  seed = (seed * 1664525 + 1013904223) % 2 ** 32
  return seed / 2 ** 32
}

const shuffled = <Item>(items: Item[], next: () => number) =>
  items
    .map(item => ({item, order: next()}))
    .sort((a, b) => a.order - b.order)
    .map(({item}) => item)

/** Returns up to `atMost` solutions of the puzzle. */
function solve(grid: Grid, atMost = 2, order = all.map(index => index + 1)): Grid[] {
  const field = grid.indexOf(0)
  if (field < 0) return [grid]
  const found: Grid[] = []
  for (const value of order) {
    if (found.length >= atMost) break
    if (peersOf[field]!.some(peer => grid[peer] === value)) continue
    found.push(...solve(grid.with(field, value), atMost - found.length, order))
  }
  return found
}

/** Creates a puzzle with exactly one solution. The same seed always gives the same puzzle. */
export function makePuzzle(seed: number): Grid {
  const next = random(seed)
  const order = shuffled([1, 2, 3, 4, 5, 6], next)
  const firstRow = shuffled([1, 2, 3, 4, 5, 6], next)
  let grid = solve([...firstRow, ...Array<number>(30).fill(0)], 1, order)[0]!
  for (const field of shuffled([...grid.keys()], next)) {
    const without = grid.with(field, 0)
    if (without.filter(Boolean).length >= 12 && solve(without).length === 1) grid = without
  }
  return grid
}
