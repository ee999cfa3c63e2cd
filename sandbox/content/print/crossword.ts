/*
 * Builds a crossword from a fixed list of words and clues, as an SVG grid and two lists of clues
 * in HTML. `crossing` places the words and keeps their letters by position; `crossword` then
 * numbers the starting cells and draws the grid. The letters only decide which cells are white, so
 * the solution doesn't appear in the result.
 */
import {randomOf} from '#sandbox/content/random'

const clues: Record<string, string> = {
  HARBOUR: 'Where boats are safe and rumours land',
  LANTERN: 'Light that one can carry',
  SLEEPER: 'Train for a tired traveller',
  ORCHARD: 'Company of apple trees',
  MARGIN: 'White space where the best notes are made',
  TORTOISE: 'It beat the hare and may outlive you',
  KETTLE: 'Sings when it is hot',
  PENDULUM: 'It swings for a living',
  VIADUCT: 'Long legs for a railway',
  HERON: 'Grey and patient fisher',
  BELLOWS: 'Breath for a fire',
  ISLAND: 'Land that kept its distance',
  QUILL: 'Goose’s gift to the writer',
  BARGE: 'Slow boat, often rudely entered',
  ANCHOR: 'What a ship drops and never breaks',
  TELESCOPE: 'Brings the moon to the garden',
  WILLOW: 'It weeps over rivers',
  TUNNEL: 'Shortest way to the other side of a hill',
  EMBER: 'Last one up in the hearth',
  MEADOW: 'Field on holiday',
  ORBIT: 'Falling around, not down',
  SAIL: 'Wind’s handle',
  NEST: 'Home of twigs',
  OAR: 'One of a pair for a rower',
  TEA: 'It is always time for it',
  RIVER: 'It has a mouth but never talks, a bed but never sleeps',
  ECHO: 'It has the last word',
  COMPASS: 'It always knows one thing',
  THIMBLE: 'Smallest of helmets',
  UMBRELLA: 'Left on trains when the sun comes out',
}

/**
 * `x` and `y` are the cell of the first letter, counted from 0 at the top left.
 */
interface Placed {
  word: string
  x: number
  y: number
  down: boolean
}

/** Places the words on a square grid, starting with the longest. Each word is placed where it crosses the most words. */
function crossing(name: string, side: number) {
  const random = randomOf(name)
  const letters = new Map<string, string>()
  const placed: Placed[] = []
  const at = (x: number, y: number) => letters.get(`${x} ${y}`)
  // Returns the number of crossings, or -1 if the word can't be placed there. 0 means that it fits
  // but touches no other word.
  const fit = (word: string, x: number, y: number, down: boolean) => {
    const [dx, dy] = down ? [0, 1] : [1, 0]
    const last = word.length - 1
    if (x < 0 || y < 0 || x + dx * last >= side || y + dy * last >= side) return -1
    // The cells just before and after the word must be empty, or it would join another word into a
    // longer one.
    if (at(x - dx, y - dy) || at(x + dx * word.length, y + dy * word.length)) return -1
    let crossings = 0
    for (let index = 0; index < word.length; index++) {
      const [cx, cy] = [x + dx * index, y + dy * index]
      const there = at(cx, cy)
      // A filled cell is acceptable only if it holds the same letter.
      if (there && there !== word[index]) return -1
      if (there) crossings++
      else if (at(cx + dy, cy + dx) || at(cx - dy, cy - dx)) return -1
    }
    return crossings
  }
  const put = (word: string, x: number, y: number, down: boolean) => {
    placed.push({word, x, y, down})
    for (let index = 0; index < word.length; index++)
      letters.set(`${x + (down ? 0 : index)} ${y + (down ? index : 0)}`, word[index] as string)
  }
  // The sort is stable, so words of equal length stay in shuffled order.
  const words = random.shuffled(Object.keys(clues)).sort((a, b) => b.length - a.length)
  // Placed without a call of `fit`, so the grid must be at least as wide as the longest word. With
  // 15 cells, TELESCOPE starts at x = 3 and y = 7.
  put(words[0] as string, Math.floor((side - (words[0] as string).length) / 2), Math.floor(side / 2), false)
  // The second round gives words that found no crossing another chance, now that more letters are
  // on the grid.
  for (const word of [...words.slice(1), ...words.slice(1)]) {
    if (placed.some(other => other.word === word)) continue
    let best = {crossings: 0, x: 0, y: 0, down: false}
    // Tries all cells across, then all cells down. With 15 cells a side, cell 226 is x = 1, y = 0,
    // down.
    for (let cell = 0; cell < side * side * 2; cell++) {
      const [x, y, down] = [cell % side, Math.floor(cell / side) % side, cell >= side * side]
      const crossings = fit(word, x, y, down)
      // Starting from 0, this rejects words without a crossing. On a tie the earlier position
      // stays.
      if (crossings > best.crossings) best = {crossings, x, y, down}
    }
    if (best.crossings) put(word, best.x, best.y, best.down)
  }
  return {letters, placed}
}

export function crossword(name: string, side = 15) {
  const {letters, placed} = crossing(name, side)
  // Numbers follow reading order. Words across and down that start in the same cell share one
  // number, thanks to the set.
  const starts = [...new Set(placed.map(({x, y}) => y * side + x))].sort((a, b) => a - b)
  const numberOf = ({x, y}: Placed) => starts.indexOf(y * side + x) + 1
  const cells = Array.from({length: side * side}, (_, cell) => {
    const [x, y] = [cell % side, Math.floor(cell / side)]
    // Is 0 for cells where no word starts, and then no number is drawn.
    const number = starts.indexOf(cell) + 1
    const white = letters.has(`${x} ${y}`)
    return `<rect x="${x * 40}" y="${y * 40}" width="40" height="40" fill="${white ? '#fff' : '#1b1a18'}" stroke="#1b1a18"/>${number ? `<text x="${x * 40 + 3}" y="${y * 40 + 12}" font-family="Sans" font-size="11">${number}</text>` : ''}`
  })
  const listOf = (down: boolean) =>
    placed
      .filter(word => word.down === down)
      .sort((a, b) => numberOf(a) - numberOf(b))
      .map(word => `<p><b>${numberOf(word)}</b> ${clues[word.word]} (${word.word.length})</p>`)
      .join('')
  return {
    grid: `<svg viewBox="-1 -1 ${side * 40 + 2} ${side * 40 + 2}" style="width:100%;display:block">${cells.join('')}</svg>`,
    across: listOf(false),
    down: listOf(true),
  }
}
