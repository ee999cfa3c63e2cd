/*
 * Generates the data boxes of a newspaper as HTML and SVG strings: markets, football, television
 * and weather. The usual path runs from a fixed list through drawn values to rows, then through
 * table and box. Functions that take a name put their own prefix before it as the seed, so each
 * has its own generator and adding a draw in one doesn't shift the figures of another. Within a
 * function the order of draws matters. weatherMap and forecast return their markup without a box,
 * and listings returns an array with one box per channel.
 */
import {randomOf} from '#sandbox/content/random'

const box = (title: string, inside: string, more = '') => `<section class="box" ${more}><h3>${title}</h3>${inside}</section>`

const table = (head: string[], rows: string[][]) =>
  `<table><tr>${head.map(cell => `<th>${cell}</th>`).join('')}</tr>${rows.map(row => `<tr>${row.map(cell => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`

const companies =
  'Aldmere Docks,Brackwater Glass,Castle Tarn Wool,Dunmoor Wind,Ferris & Daughter,Haven Mutual,Hobbs & Tarn,Kestrel Ferries,Larkspur Tea,Linden Press,Merrilow Seeds,Night Line,Orrin Water,Osterhagen Rail,Pell Foods,Quennet Slate,Ropewalk Mills,Saltmarsh Fish,Tollgate Hotels,Wenlow Navigation,Vellin Optical,Yarrow Paper'

/**
 * The list has 22 companies, as many as the default count, so a larger count adds no rows.
 */
export function shares(name: string, count = 22) {
  const random = randomOf(`shares ${name}`)
  const rows = companies
    .split(',')
    .slice(0, count)
    .map(company => {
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
    // Each day moves from the level before, and the limits apply to the stored level, so the line
    // can leave the edge again with the next step. The first step is taken before the first point
    // is written.
    level = Math.min(250, Math.max(40, level + random.between(-19, 16)))
    return `${day * 10},${level.toFixed(0)}`
  })
  // The labels fall as y grows: 60, 120, 180 and 240 are marked 4800, 4600, 4400 and 4200.
  const grid = [60, 120, 180, 240].map(
    (y, index) =>
      `<path d="M0 ${y}H590" stroke="#ddd6c8"/><text x="592" y="${y + 5}" font-family="Sans" font-size="14">${4800 - index * 200}</text>`,
  )
  // The polygon adds two corners at y 270, the lower edge of the view box, to close the area under
  // the line. 60 days at 10 units each end at x 590, where the labels begin.
  const chart = `<svg viewBox="0 20 630 250" style="width:100%;display:block">${grid.join('')}<polygon points="0,270 ${points.join(' ')} 590,270" fill="#a3271c" opacity=".1"/><polyline points="${points.join(' ')}" fill="none" stroke="#a3271c" stroke-width="3"/></svg>`
  return box('The Aldmere 40 since autumn', chart)
}

const clubs =
  'Aldmere Athletic,Vellinmouth Town,Harrowmere Rovers,Castle Tarn,Tollgate Sands,Brindle Cross,Dunmoor Rangers,Orrin Lakeside,Wenlow United,Saltmarsh,Quennet Albion,Corra Island,Ropewalk Works,Upper Quennet'

export function league(name: string, title = 'First division') {
  const random = randomOf(`league ${name}`)
  // Sorting comes before the rows are numbered, so the place follows from points and then goals. 7
  // wins and 1 draw equal 6 wins and 4 draws at 22 points; the difference of 0 then lets the goals
  // decide.
  const rows = random
    .shuffled(clubs.split(','))
    .map(club => ({club, won: random.whole(2, 14), drawn: random.whole(1, 6), goals: random.whole(14, 44)}))
    .sort((a, b) => b.won * 3 + b.drawn - (a.won * 3 + a.drawn) || b.goals - a.goals)
    .map(({club, won, drawn, goals}, place) => [
      `${place + 1}&ensp;${club}`,
      '21',
      String(won),
      String(drawn),
      String(21 - won - drawn),
      String(goals),
      `<b>${won * 3 + drawn}</b>`,
    ])
  return box(title, table(['', 'P', 'W', 'D', 'L', 'F', 'Pts'], rows))
}

export function matches(name: string) {
  const random = randomOf(`matches ${name}`)
  const order = random.shuffled(clubs.split(','))
  // Pairs are read off the shuffled list, positions 0 and 1, then 2 and 3, up to 12 and 13. The
  // number of matches must stay at half the number of clubs, or positions run out.
  const rows = Array.from({length: 7}, (_, match) => [
    order[match * 2] as string,
    `<b>${random.whole(0, 4)}</b> : <b>${random.whole(0, 3)}</b>`,
    order[match * 2 + 1] as string,
  ])
  return box('Results', table(['Home', '', 'Away'], rows))
}

const programmes: [title: string, about: string][] = [
  ['The Lock Keeper', 'Drama. A body, a barge and nobody in a hurry'],
  ['Mend It', 'A music box, a tractor and somebody’s father’s watch'],
  ['News and weather', 'With Odile Farraday'],
  ['The Long Field', 'A year on a hill farm, without commentary'],
  ['Quite So', 'Panel game about things that are nearly true'],
  ['Night Boat', 'Live pictures from the bridge of the Corra ferry'],
  ['Soup', 'Agathe Dumarest makes one'],
  ['The Cartographers', 'Part three: somebody has moved the river'],
  ['Sport tonight', 'Bowls from Castle Tarn, cycling from the pass'],
  ['Small Hours', 'Music for people who should be asleep'],
  ['Who Lived Here?', 'The house with two front doors'],
  ['The Minister’s Cat', 'Comedy. The cat is promoted'],
  ['Deep Water', 'What lives beneath the shelf'],
  ['A Bench in the Park', 'Two strangers, ten minutes'],
  ['Lighthouse', 'Film. A keeper refuses to leave, and she is right'],
  ['The Repair Law', 'Our reporters buy a toaster'],
  ['Orchestra of Spoons', 'Concert from the Winter Gardens'],
  ['Slow Train', 'Brindle Cross to the sea, in real time'],
  ['The Baker’s Half Hour', 'Why bread sings when it cools'],
  ['Letters Home', 'Read by those who never sent them'],
  ['Under the Hammer', 'A sale of 400 umbrellas'],
  ['Moonrise', 'What to look for tonight'],
]

export function listings(name: string) {
  const random = randomOf(`listings ${name}`)
  return ['Channel One', 'Channel Two', 'Aldmere Television', 'The Home Service'].map((channel, index) => {
    // Declared inside the channel callback, so the clock starts afresh for each channel, while the
    // generator carries on from one to the next.
    let minute = 17 * 60 + index * 5
    // Cutting the shuffled list of 22 to 14 keeps a programme from appearing twice on one channel,
    // though several channels may show it.
    const shows = random
      .shuffled(programmes)
      .slice(0, 14)
      .map(([title, about]) => {
        const time = `${Math.floor(minute / 60) % 24}.${String(minute % 60).padStart(2, '0')}`
        minute += random.pick([20, 30, 30, 45, 60])
        return `<p class="show"><b>${time}</b><span><b>${title}</b><br>${about}</span></p>`
      })
    return box(channel, `<div class="shows">${shows.join('')}</div>`, 'style="display:flex;flex-direction:column"')
  })
}

/**
 * Positions are in the units of the map's view box, 1100 by 760, and have to match the land drawn
 * in weatherMap.
 */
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
 * Only the starting point contains x and y; the arcs are relative, so the whole shape moves with
 * it.
 */
const cloud = (x: number, y: number, fill = '#fff') =>
  `<g fill="${fill}" stroke="#53656d" stroke-width="2"><path d="M${x - 30} ${y + 14}a16 16 0 0 1 4 -31a22 22 0 0 1 41 -5a17 17 0 0 1 14 36Z"/></g>`
/**
 * Eight rays stand 45 degrees apart and run from 23 to 31 units off the centre, clear of the disc
 * with its radius of 17.
 */
const shine = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="17" fill="#f0b53a"/>${Array.from({length: 8}, (_, ray) => {
    const angle = (ray * Math.PI) / 4
    const point = (reach: number) => `${(x + Math.cos(angle) * reach).toFixed(0)} ${(y + Math.sin(angle) * reach).toFixed(0)}`
    return `<path d="M${point(23)}L${point(31)}" stroke="#f0b53a" stroke-width="4" stroke-linecap="round"/>`
  }).join('')}`
/**
 * The strokes start at y + 22, below the cloud, and end 14 units lower and 5 to the left.
 */
const rain = (x: number, y: number) =>
  cloud(x, y, '#c9d5da') +
  [-16, 0, 16]
    .map(shift => `<path d="M${x + shift} ${y + 22}l-5 14" stroke="#3f7391" stroke-width="4" stroke-linecap="round"/>`)
    .join('')
/**
 * Each entry can be called with just x and y, which lets the map and the forecast pick one without
 * knowing which. The second combines sun and cloud, with the cloud added last so that it covers
 * part of the sun.
 */
const skies = [shine, (x: number, y: number) => shine(x - 12, y - 10) + cloud(x + 6, y + 4), cloud, rain]

export function weatherMap(name: string) {
  const random = randomOf(`weather ${name}`)
  // The sky is drawn 44 units above the town's position, the dot 8 below it and the label to the
  // right of the dot. For Aldmere at 600, 420 that means 376 for the sky and 428 for the dot.
  const places = towns.map(
    ([town, x, y]) =>
      `${random.pick(skies)(x, y - 44)}<circle cx="${x}" cy="${y + 8}" r="5" fill="#1b1a18"/><text x="${x + 12}" y="${y + 14}" font-family="Sans" font-size="20">${town} <tspan font-weight="700">${random.whole(2, 11)}°</tspan></text>`,
  )
  // Later shapes cover earlier ones, so land comes first, then river and lake, and the towns last.
  return `<svg viewBox="0 0 1100 760" style="width:100%;display:block;background:#cfdfe4">
    <path d="M330 700Q210 640 190 560Q170 470 270 420Q310 360 340 280Q350 170 470 140Q560 70 700 84Q850 60 930 170Q1010 260 990 380Q1030 500 940 600Q900 700 760 690Q640 740 540 690Q430 740 330 700Z" fill="#e9e2c8" stroke="#9fb4ba" stroke-width="6"/>
    <path d="M70 250Q110 210 170 240Q200 290 160 340Q100 360 70 320Z" fill="#e9e2c8" stroke="#9fb4ba" stroke-width="6"/>
    <path d="M700 120Q660 260 590 380Q470 470 250 560" fill="none" stroke="#8fb3bf" stroke-width="7"/><ellipse cx="900" cy="372" rx="46" ry="20" fill="#8fb3bf"/>
    ${places.join('')}</svg>`
}

export function forecast(name: string) {
  const random = randomOf(`forecast ${name}`)
  const days = ['Today', 'Tomorrow', 'In two days', 'In three', 'In four'].map(day => {
    const high = random.whole(4, 12)
    // The low is derived from the high, which keeps it 3 to 7 degrees below: a high of 4 with a
    // drop of 7 reads 4° / -3°.
    return `<div><b>${day}</b><svg viewBox="0 0 100 84" style="width:100px;display:block;margin:8px auto">${random.pick(skies)(50, 36)}</svg><span>${high}° / ${high - random.whole(3, 7)}°</span></div>`
  })
  return `<div class="days">${days.join('')}</div>`
}

export function tides(name: string) {
  const random = randomOf(`tides ${name}`)
  // Draws the minutes itself, after the hour passed in has been drawn. The padding turns minute 7
  // into 07.
  const time = (hour: number) => `${hour}.${String(random.whole(0, 59)).padStart(2, '0')}`
  // The four hour ranges don't overlap, so the times in a row rise from left to right whatever is
  // drawn.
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
 * Takes no name and draws nothing at random, so this table is the same in every edition.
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
