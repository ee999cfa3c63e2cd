/*
 * Builds weather content as HTML and SVG strings: a map with a symbol and temperature per town, a
 * five-day forecast, a tide table and a table of fixed times. The first three each seed their own
 * generator with a different prefix before the name, so a name gives the same result again while
 * the sequences stay separate. Values are drawn while the strings are put together, so an inserted
 * or reordered draw changes what follows it.
 */
import {randomOf} from '#sandbox/content/random'

import {box, table} from './table'

const towns: [name: string, x: number, y: number][] = [
  ['Aldmere', 600, 420],
  ['Vellinmouth', 250, 520],
  ['Harrowmere', 450, 250],
  ['Castle Tarn', 700, 180],
  ['Tollgate Sands', 820, 600],
  ['Corra', 120, 290],
  ['Lake Orrin', 880, 330],
]

/**
 * The three relative arcs add up to 59 across and 0 down, so closing the path gives a flat base at
 * y + 14. The drops in `rain` start 8 below it.
 */
const cloud = (x: number, y: number, fill = '#fff') =>
  `<g fill="${fill}" stroke="#53656d" stroke-width="2"><path d="M${x - 30} ${y + 14}a16 16 0 0 1 4 -31a22 22 0 0 1 41 -5a17 17 0 0 1 14 36Z"/></g>`

const shine = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="17" fill="#f0b53a"/>${Array.from({length: 8}, (_, ray) => {
    const angle = (ray * Math.PI) / 4
    const point = (reach: number) => `${(x + Math.cos(angle) * reach).toFixed(0)} ${(y + Math.sin(angle) * reach).toFixed(0)}`
    return `<path d="M${point(23)}L${point(31)}" stroke="#f0b53a" stroke-width="4" stroke-linecap="round"/>`
  }).join('')}`

const rain = (x: number, y: number) =>
  cloud(x, y, '#c9d5da') +
  [-16, 0, 16]
    .map(shift => `<path d="M${x + shift} ${y + 22}l-5 14" stroke="#3f7391" stroke-width="4" stroke-linecap="round"/>`)
    .join('')

/**
 * Entries are called with x and y only, so `cloud` keeps its white default here.
 */
const skies = [shine, (x: number, y: number) => shine(x - 12, y - 10) + cloud(x + 6, y + 4), cloud, rain]

export function weatherMap(name: string) {
  const random = randomOf(`weather ${name}`)
  const places = towns.map(
    ([town, x, y]) =>
      `${random.pick(skies)(x, y - 44)}<circle cx="${x}" cy="${y + 8}" r="5" fill="#1b1a18"/><text x="${x + 12}" y="${y + 14}" font-family="Sans" font-size="20">${town} <tspan font-weight="700">${random.whole(2, 11)}°</tspan></text>`,
  )
  return `<svg viewBox="0 0 1100 760" style="width:100%;display:block;background:#cfdfe4">
    <path d="M330 700Q210 640 190 560Q170 470 270 420Q310 360 340 280Q350 170 470 140Q560 70 700 84Q850 60 930 170Q1010 260 990 380Q1030 500 940 600Q900 700 760 690Q640 740 540 690Q430 740 330 700Z" fill="#e9e2c8" stroke="#9fb4ba" stroke-width="6"/>
    <path d="M70 250Q110 210 170 240Q200 290 160 340Q100 360 70 320Z" fill="#e9e2c8" stroke="#9fb4ba" stroke-width="6"/>
    <path d="M700 120Q660 260 590 380Q470 470 250 560" fill="none" stroke="#8fb3bf" stroke-width="7"/><ellipse cx="900" cy="372" rx="46" ry="20" fill="#8fb3bf"/>
    ${places.join('')}</svg>`
}

export function forecast(name: string) {
  const random = randomOf(`forecast ${name}`)
  const days = ['Today', 'Tomorrow', 'In two days', 'In three', 'In four'].map(day => {
    // The low is 3 to 7 degrees under this high, so it lies between -3 and 9.
    const high = random.whole(4, 12)
    return `<div><b>${day}</b><svg viewBox="0 0 100 84" style="width:100px;display:block;margin:8px auto">${random.pick(skies)(50, 36)}</svg><span>${high}° / ${high - random.whole(3, 7)}°</span></div>`
  })
  return `<div class="days">${days.join('')}</div>`
}

export function tides(name: string) {
  const random = randomOf(`tides ${name}`)
  const time = (hour: number) => `${hour}.${String(random.whole(0, 59)).padStart(2, '0')}`
  // The hour ranges don't overlap, so the times rise along a row. Minutes are padded: hour 7 and
  // minute 5 give "7.05".
  const rows = ['Vellinmouth', 'Tollgate Sands', 'Saltmarsh Ferry', 'Corra', 'Aldmere Docks'].map(port => [
    port,
    time(random.whole(1, 5)),
    time(random.whole(7, 11)),
    time(random.whole(13, 17)),
    time(random.whole(19, 23)),
  ])
  return box('Tides', table(['Port', 'High', 'Low', 'High', 'Low'], rows))
}

/**
 * The lamp times are 30 minutes after sunset and 30 minutes before sunrise, so they must change
 * together with the sun's.
 */
export const sunAndMoon = () =>
  box(
    'Sun, moon and lamps',
    table(
      ['', 'Rises', 'Sets'],
      [
        ['Sun', '8.02', '16.11'],
        ['Moon', '19.40', '10.25'],
        ['Evening star', '15.12', '20.48'],
        ['Bicycle lamps', '16.41', '7.32'],
      ],
    ),
  )
