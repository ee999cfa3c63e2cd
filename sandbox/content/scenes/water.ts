/*
 * Draws scenes by the water as SVG markup: boats, a harbour, a lighthouse, a bridge and open sea.
 * A shared helper draws a sailing boat at any size, and the scenes place it between or on top of
 * their layers. Each scene starts with the sky and works towards the viewer, so the order of the
 * joined strings decides what hides what. Coordinates based on random numbers mostly pass through
 * `d.n` before they enter a path.
 */
import * as d from './drawing'
import type {Scene} from './lights'

/**
 * `line` is the waterline: the hull reaches from 0.14 of `size` above it to 0.06 below. With
 * `size` 250 that is 35 above and 15 below, and the mast's top is 325 above.
 */
const boat = (x: number, line: number, size: number, hull: string, sail: string) =>
  d.path(
    `M${d.n(x - size * 0.5)} ${d.n(line - size * 0.14)}L${d.n(x + size * 0.55)} ${d.n(line - size * 0.14)}L${d.n(x + size * 0.38)} ${d.n(line + size * 0.06)}L${d.n(x - size * 0.4)} ${d.n(line + size * 0.06)}Z`,
    hull,
  ) +
  d.rect(x - size * 0.015, line - size * 1.3, size * 0.03, size * 1.18, hull) +
  d.path(
    `M${d.n(x + size * 0.05)} ${d.n(line - size * 1.26)}Q${d.n(x + size * 0.5)} ${d.n(line - size * 0.7)} ${d.n(x + size * 0.46)} ${d.n(line - size * 0.22)}L${d.n(x + size * 0.05)} ${d.n(line - size * 0.22)}Z`,
    sail,
  ) +
  d.path(
    `M${d.n(x - size * 0.05)} ${d.n(line - size * 1.14)}Q${d.n(x - size * 0.34)} ${d.n(line - size * 0.6)} ${d.n(x - size * 0.4)} ${d.n(line - size * 0.24)}L${d.n(x - size * 0.05)} ${d.n(line - size * 0.24)}Z`,
    sail,
    'opacity=".85"',
  )

/**
 * The four distant boats get lower and larger from left to right, from size 70 at 450 to size 94
 * at 486. The two large boats have separate ranges for `x`, so their hulls can't meet.
 */
export const regatta: Scene = (random, light) =>
  d.sky(light, 430) +
  d.sun(820, 190, 46, light.pale) +
  d.clouds(random, 5, light.pale) +
  d.ridge(random, 420, 30, light.land[0]) +
  d.water(random, 430, [light.land[1], light.land[2], light.land[3]], light.pale, 820) +
  d.repeat(4, index =>
    boat(160 + index * 300 + random.between(-40, 40), 450 + index * 12, 70 + index * 8, light.land[3], light.pale),
  ) +
  boat(random.between(330, 440), 640, 250, light.accent, light.pale) +
  boat(random.between(800, 900), 590, 180, light.land[3], light.accent)

export const harbour: Scene = (random, light) => {
  // The top of a house is 470 - `tall`, so all houses share one base line. The lower windows end
  // 82 below the top, which fits even the lowest house of 90; a smaller minimum would push them
  // through the base.
  const houses = d.repeat(15, index => {
    const x = index * 82 - 10
    const tall = random.between(90, 170)
    const wall = random.pick([light.pale, light.accent, light.land[0], light.land[1], light.sky[2]])
    return (
      d.rect(x, 470 - tall, 80, tall, wall) +
      d.path(`M${x - 4} ${d.n(470 - tall)}L${x + 40} ${d.n(430 - tall)}L${x + 84} ${d.n(470 - tall)}Z`, light.land[3]) +
      d.repeat(4, window =>
        d.rect(x + 14 + (window % 2) * 34, 486 - tall + Math.floor(window / 2) * 42, 16, 24, light.land[2], 'opacity=".75"'),
      )
    )
  })
  // The quay from 468 to 494 covers the base of the houses and meets the water. Boats cycle
  // through three depths, where a lower position goes with a larger size. They are at least 245 -
  // 60 = 185 apart, which is enough to keep neighbouring hulls from touching.
  return (
    d.sky(light, 480) +
    d.sun(random.between(300, 900), 150, 38, light.pale) +
    d.ridge(random, 300, 60, light.land[0]) +
    houses +
    d.rect(0, 468, 1200, 26, light.land[3]) +
    d.water(random, 494, [light.land[1], light.land[2], light.land[3]], light.pale) +
    d.repeat(5, index =>
      boat(
        110 + index * 245 + random.between(-30, 30),
        560 + (index % 3) * 55,
        120 + (index % 3) * 34,
        random.pick([light.land[3], light.accent]),
        light.pale,
      ),
    ) +
    d.birds(random, 7, light.land[3])
  )
}

export const lighthouse: Scene = (random, light) => {
  const x = random.between(720, 860)
  const tower = d.path(`M${d.n(x - 36)} 560L${d.n(x - 22)} 220L${d.n(x + 22)} 220L${d.n(x + 36)} 560Z`, light.pale)
  // The bands have to follow the tower's taper from a half width of 22 at the top to 36 at the
  // foot. At 490, the third band starts with 24 + 9.2 = 33.2, where the tower's half width is
  // about 33.1.
  const bands = d.repeat(3, index => {
    const top = 270 + index * 110
    const half = 24 + index * 4.6
    return d.path(
      `M${d.n(x - half)} ${top}L${d.n(x + half)} ${top}L${d.n(x + half + 2)} ${top + 52}L${d.n(x - half - 2)} ${top + 52}Z`,
      light.accent,
    )
  })
  const lamp =
    d.rect(x - 30, 210, 60, 12, light.land[3]) +
    d.rect(x - 18, 170, 36, 42, '#ffe9a8') +
    d.path(`M${d.n(x - 26)} 172L${d.n(x)} 138L${d.n(x + 26)} 172Z`, light.land[3])
  // Both beams start at 190, within the lamp's glass. They are joined before the water and the
  // tower, which then cover their ends.
  const beam =
    d.path(`M${d.n(x)} 190L0 60L0 300Z`, '#ffe9a8', 'opacity=".22"') +
    d.path(`M${d.n(x)} 190L1200 120L1200 270Z`, '#ffe9a8', 'opacity=".16"')
  // This compares strings: a hex colour whose first digit is 0, 1 or 2 sorts before `#3`, so a sky
  // such as `#2a3040` gets stars and a lighter one gets clouds.
  return (
    d.sky(light, 560) +
    (light.sky[0] < '#3' ? d.stars(random, 90, 300) : d.clouds(random, 5, light.pale)) +
    beam +
    d.water(random, 540, [light.land[1], light.land[2], light.land[3]], light.pale, 300) +
    d.path(
      `M${d.n(x - 330)} 800Q${d.n(x - 230)} 640 ${d.n(x - 130)} 590Q${d.n(x - 60)} 540 ${d.n(x + 40)} 552Q${d.n(x + 200)} 560 1200 660L1200 800Z`,
      light.land[3],
    ) +
    tower +
    bands +
    lamp +
    d.rect(x + 44, 505, 92, 52, light.pale) +
    d.path(`M${d.n(x + 36)} 507L${d.n(x + 90)} 474L${d.n(x + 144)} 507Z`, light.accent) +
    d.rect(x + 78, 525, 18, 32, light.land[3])
  )
}

export const bridge: Scene = (random, light) => {
  const deck = 430
  // Each path is one span with its opening cut out from below. The arc joins two points 204 apart
  // with radii 102 and 96, so its crown is at 560 - 96 = 464, which leaves 34 under the deck.
  // Adjoining half piers of 28 form a pier 56 wide.
  const arches = d.repeat(5, index => {
    const x = index * 260 - 60
    return d.path(
      `M${x} ${deck}L${x + 260} ${deck}L${x + 260} 640L${x + 232} 640L${x + 232} 560A102 96 0 0 0 ${x + 28} 560L${x + 28} 640L${x} 640Z`,
      light.land[2],
    )
  })
  // The arches follow the water because their piers end at 640, below its upper edge at 610. The
  // road and the handrail then cover the ends of the posts.
  return (
    d.sky(light, 600) +
    d.sun(random.between(200, 1000), 210, 44, light.pale) +
    d.ridge(random, 420, 66, light.land[0]) +
    d.ridge(random, 520, 40, light.land[1]) +
    d.water(random, 610, [light.land[1], light.land[2], light.land[3]], light.pale) +
    arches +
    d.rect(0, deck - 16, 1200, 20, light.land[3]) +
    d.repeat(40, index => d.rect(index * 30 + 8, deck - 40, 4, 26, light.land[3])) +
    d.rect(0, deck - 42, 1200, 5, light.land[3])
  )
}

export const waves: Scene = (random, light) => {
  const row = (top: number, size: number, fill: string) => {
    // The row starts up to one wave left of the picture, and the two extra waves ensure that it
    // still passes the right edge. With `size` 150 there are 10 waves, so even a start at -150
    // reaches 1350.
    const count = Math.ceil(1200 / size) + 2
    const start = -random.between(0, size)
    const crests = Array.from({length: count}, () => `q${d.n(size * 0.5)} ${d.n(-size * 0.42)} ${d.n(size)} 0`).join('')
    // The filled shape closes below the picture, while the light line repeats just the crests, so
    // the sides and bottom get no outline.
    return (
      d.path(`M${d.n(start)} ${top}${crests}V820H${d.n(start)}Z`, fill) +
      d.stroke(`M${d.n(start)} ${top}${crests}`, light.pale, 5, 'opacity=".7"')
    )
  }
  // The boat sits between two rows so that the crests of the next one can hide part of its hull.
  return (
    d.sky(light) +
    d.clouds(random, 9, light.land[2], 260) +
    row(470, 150, light.land[0]) +
    boat(random.between(480, 760), 515, 170, light.accent, light.pale) +
    row(550, 210, light.land[1]) +
    row(640, 280, light.land[2]) +
    row(740, 360, light.land[3]) +
    d.birds(random, 6, light.land[3])
  )
}
