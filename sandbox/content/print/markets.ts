/*
 * Builds the boxes of the markets page from invented figures: share prices, exchange rates and an
 * index chart. Each function seeds its own generator with a prefix and the given name, so the
 * boxes don't depend on the order in which they are called.
 */
import {randomOf} from '#sandbox/content/random'

import {box, table} from './table'

const companies =
  'Aldmere Docks,Brackwater Glass,Castle Tarn Wool,Dunmoor Wind,Ferris & Daughter,Haven Mutual,Hobbs & Tarn,Kestrel Ferries,Larkspur Tea,Linden Press,Merrilow Seeds,Night Line,Orrin Water,Osterhagen Rail,Pell Foods,Quennet Slate,Ropewalk Mills,Saltmarsh Fish,Tollgate Hotels,Wenlow Navigation,Vellin Optical,Yarrow Paper'

export function shares(name: string, count = 22) {
  const random = randomOf(`shares ${name}`)
  const rows = companies
    .split(',')
    .slice(0, count)
    .map(company => {
      // The sign is written separately from the absolute value and also picks the colour class:
      // −2.34 becomes −2.3 with the class down.
      const change = random.between(-3.4, 3.9)
      return [
        company,
        random.between(0.8, 64).toFixed(2),
        `<span class="${change < 0 ? 'down' : 'up'}">${change < 0 ? '−' : '+'}${Math.abs(change).toFixed(1)}</span>`,
      ]
    })
  return box('Aldmere shares', table(['Company', 'Marks', '%'], rows))
}

export function exchange(name: string) {
  const random = randomOf(`exchange ${name}`)
  const rows = ['Osmark crown', 'Veldanian thaler', 'Tirrenzan lira', 'Kestrel shell'].map(coin => [
    coin,
    random.between(0.2, 9).toFixed(3),
  ])
  return box('One mark buys', table(['', 'Today'], rows))
}

export function indexChart(name: string) {
  const random = randomOf(`index ${name}`)
  let level = 150
  const points = Array.from({length: 60}, (_, day) => {
    // SVG counts y downwards, so the range from −19 to 16 makes the line tend to climb. The limits
    // 40 and 250 keep it inside the view box, which spans 20 to 270.
    level = Math.min(250, Math.max(40, level + random.between(-19, 16)))
    return `${day * 10},${level.toFixed(0)}`
  })
  const grid = [60, 120, 180, 240].map(
    (y, index) =>
      `<path d="M0 ${y}H590" stroke="#ddd6c8"/><text x="592" y="${y + 5}" font-family="Sans" font-size="14">${4800 - index * 200}</text>`,
  )
  const chart = `<svg viewBox="0 20 630 250" style="width:100%;display:block">${grid.join('')}<polygon points="0,270 ${points.join(' ')} 590,270" fill="#a3271c" opacity=".1"/><polyline points="${points.join(' ')}" fill="none" stroke="#a3271c" stroke-width="3"/></svg>`
  return box('The Aldmere 40 since autumn', chart)
}
