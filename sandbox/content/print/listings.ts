/*
 * Makes up an evening of television as four HTML boxes, one for each channel. Every channel
 * shuffles the same programme list, takes 14 entries and gives them running start times, all from
 * one generator seeded with the name.
 */
import {randomOf} from '#sandbox/content/random'

import {box} from './table'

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
    // Counted in minutes since midnight. The channels start five minutes apart, at 17.00, 17.05,
    // 17.10 and 17.15.
    let minute = 17 * 60 + index * 5
    const shows = random
      .shuffled(programmes)
      .slice(0, 14)
      .map(([title, about]) => {
        // The remainder by 24 carries the clock past midnight: minute 1475 is hour 24 and 35
        // minutes, printed as 0.35.
        const time = `${Math.floor(minute / 60) % 24}.${String(minute % 60).padStart(2, '0')}`
        // Advanced only after the time is formatted, so the length drawn here sets the start of
        // the next show. 30 is listed twice to make it more frequent.
        minute += random.pick([20, 30, 30, 45, 60])
        return `<p class="show"><b>${time}</b><span><b>${title}</b><br>${about}</span></p>`
      })
    return box(channel, `<div class="shows">${shows.join('')}</div>`, 'style="display:flex;flex-direction:column"')
  })
}
