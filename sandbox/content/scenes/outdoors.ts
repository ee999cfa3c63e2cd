/*
 * Draws landscape and town scenes as strings of SVG markup and exports them keyed by name. Each
 * scene takes a random source and a Light palette and joins its parts roughly from sky to
 * foreground, so nearer shapes cover farther ones. Many helpers work in fractions of a size
 * argument, which lets one drawing serve at several distances; boat is shared by three scenes.
 * Parts stored in a constant take their random draws before the returned expression is evaluated,
 * although they are painted where they are joined.
 */
import type {Random} from '#sandbox/content/random'

import * as d from './drawing'
import type {Light} from './drawing'

type Scene = (random: Random, light: Light) => string

/**
 * The four land colours become four ridges at 360, 465, 570 and 675, each painted over the one
 * behind it, while the following argument falls from 70 to 46.
 */
const hills: Scene = (random, light) =>
  d.sky(light) +
  d.sun(random.between(250, 950), random.between(170, 300), 48, light.pale) +
  d.clouds(random, 3, light.pale) +
  light.land.map((colour, index) => d.ridge(random, 360 + index * 105, 70 - index * 8, colour)).join('') +
  d.repeat(26, () => d.pine(random.between(0, 1200), random.between(740, 815), random.between(50, 130), light.land[3])) +
  d.birds(random, 5, light.land[3])

const peaks: Scene = (random, light) => {
  const peak = (x: number, top: number, half: number, fill: string) => {
    // Every top has to differ from this value, since slope divides by foot - top.
    const foot = 800
    // Snow reaches 22% of the way down. slope is the half width gained per unit of descent, so
    // left and right fall exactly on the flanks. With top 300 and half 480, snow is 410, slope is
    // 0.96 and the edges lie 105.6 to either side of x.
    const snow = top + (foot - top) * 0.22
    const slope = half / (foot - top)
    const left = x - (snow - top) * slope
    const right = x + (snow - top) * slope
    // The translucent black triangle shades the right flank, and the snow goes last so that it
    // stays bright on both sides.
    return (
      d.path(`M${d.n(x - half)} ${foot}L${d.n(x)} ${d.n(top)}L${d.n(x + half)} ${foot}Z`, fill) +
      d.path(`M${d.n(x)} ${d.n(top)}L${d.n(x + half)} ${foot}L${d.n(x + half * 0.2)} ${foot}Z`, '#000', 'opacity=".13"') +
      d.path(
        `M${d.n(x)} ${d.n(top)}L${d.n(left)} ${d.n(snow)}L${d.n(x - half * 0.07)} ${d.n(snow - 16)}L${d.n(x)} ${d.n(snow + 18)}L${d.n(x + half * 0.09)} ${d.n(snow - 10)}L${d.n(right)} ${d.n(snow)}Z`,
        light.pale,
      )
    )
  }
  return (
    d.sky(light) +
    d.sun(random.between(200, 500), 180, 40, light.pale) +
    d.clouds(random, 4, light.pale, 200) +
    peak(random.between(250, 330), 300, 480, light.land[0]) +
    peak(random.between(880, 980), 260, 520, light.land[0]) +
    peak(random.between(560, 680), 170, 560, light.land[1]) +
    d.ridge(random, 640, 40, light.land[2]) +
    d.ridge(random, 725, 24, light.land[3]) +
    d.repeat(34, () => d.pine(random.between(0, 1200), random.between(740, 810), random.between(60, 120), light.land[3]))
  )
}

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
 * The four small boats grow from size 70 to 94 as their water line moves from 450 down to 486,
 * which makes each seem a little nearer than the last.
 */
const regatta: Scene = (random, light) =>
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

const harbour: Scene = (random, light) => {
  // Houses stand on 470 and grow upwards only. One index gives a 2 by 2 grid of windows: the
  // remainder is the column and the halved index the row, so window 3 is lower right. Even at the
  // minimum height of 90 the lower row ends at 462, still above the base.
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

const lighthouse: Scene = (random, light) => {
  // Drawn first because the tower, lamp, beam, rock and small house are all placed relative to it.
  const x = random.between(720, 860)
  const tower = d.path(`M${d.n(x - 36)} 560L${d.n(x - 22)} 220L${d.n(x + 22)} 220L${d.n(x + 36)} 560Z`, light.pale)
  const bands = d.repeat(3, index => {
    const top = 270 + index * 110
    // Follows the tower's taper, whose half width goes from 22 at y 220 to 36 at y 560, about 4.5
    // per 110 units. The third band, at 490, gets 33.2 where the tower has 33.1.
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
  const beam =
    d.path(`M${d.n(x)} 190L0 60L0 300Z`, '#ffe9a8', 'opacity=".22"') +
    d.path(`M${d.n(x)} 190L1200 120L1200 270Z`, '#ffe9a8', 'opacity=".16"')
  // This is a text comparison: a sky[0] whose first hex digit is 0, 1 or 2 sorts before '#3' and
  // gets stars. '#2e3a5c' passes and '#5f7f9c' does not, so of the palettes in lights.ts dusk and
  // night show stars. The beam precedes the lamp, which then covers its starting point at y 190.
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

const bridge: Scene = (random, light) => {
  const deck = 430
  const arches = d.repeat(5, index => {
    // Segments meet edge to edge from -60 to 1240. The opening is 204 wide, twice the radius of
    // 102, so the arc is an exact half ellipse; its crown at 464 leaves 34 units of masonry under
    // the deck line.
    const x = index * 260 - 60
    return d.path(
      `M${x} ${deck}L${x + 260} ${deck}L${x + 260} 640L${x + 232} 640L${x + 232} 560A102 96 0 0 0 ${x + 28} 560L${x + 28} 640L${x} 640Z`,
      light.land[2],
    )
  })
  // The posts run from 390 to 416, overlapping the handrail above and the deck slab below so that
  // no gap shows at either end.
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

const train: Scene = (random, light) => {
  // Cars are 200 wide on a step of 208, leaving 8 between them. Index 0 is falsy, so the first car
  // alone takes the dark colour. The lower edge, 372 + 62 = 434, rests on the top of the track
  // bed.
  const cars = d.repeat(5, index => {
    const x = 60 + index * 208
    return (
      d.rect(x, 372, 200, 62, index ? light.accent : light.land[3], 'rx="8"') +
      d.rect(x, 402, 200, 6, light.pale) +
      d.repeat(6, window => d.rect(x + 12 + window * 31, 380, 22, 18, light.pale, 'rx="3" opacity=".9"'))
    )
  })
  // The pier tops at 448 lie inside the track bed, which spans 434 to 452, so the join is covered.
  const piers = d.repeat(8, index => {
    const x = index * 165 - 20
    return d.path(
      `M${x} 448L${x + 165} 448L${x + 165} 800L${x + 140} 800L${x + 140} 560A58 70 0 0 0 ${x + 25} 560L${x + 25} 800L${x} 800Z`,
      light.land[2],
    )
  })
  return (
    d.sky(light) +
    d.sun(930, 170, 44, light.pale) +
    d.clouds(random, 4, light.pale) +
    d.ridge(random, 400, 80, light.land[0]) +
    d.ridge(random, 560, 60, light.land[1]) +
    piers +
    d.rect(0, 434, 1200, 18, light.land[3]) +
    cars +
    d.ridge(random, 745, 22, light.land[3])
  )
}

const forest: Scene = (random, light) => {
  // Trees are spaced evenly, 50 apart for a count of 24, then moved up to 20 either way to break
  // the regular pattern.
  const layer = (foot: number, size: number, fill: string, count: number) =>
    d.repeat(count, index =>
      d.pine(
        (index * 1200) / count + random.between(-20, 20),
        foot + random.between(-14, 14),
        size * random.between(0.75, 1.2),
        fill,
      ),
    )
  // Each row of trees is followed by a rectangle of its own colour that starts at least 40 above
  // the foot line. Jitter moves a foot by 14 at most, so the tree bottoms merge into solid ground
  // before the next row is painted.
  return (
    d.sky(light) +
    d.sun(random.between(400, 800), 230, 52, light.pale) +
    layer(520, 260, light.land[0], 24) +
    d.rect(0, 480, 1200, 330, light.land[0]) +
    layer(620, 340, light.land[1], 17) +
    d.rect(0, 578, 1200, 240, light.land[1]) +
    layer(730, 440, light.land[2], 11) +
    d.rect(0, 682, 1200, 130, light.land[2]) +
    d.path('M520 800Q600 740 580 690Q565 660 610 620L640 620Q630 665 660 695Q710 745 720 800Z', light.pale, 'opacity=".55"') +
    d.figure(626, 716, 70, light.accent)
  )
}

/**
 * outdoors exports this function, so an edit to the orchard in gardens.ts does not reach it. The
 * seven strips fan out around x = 600: they start 60 apart at the horizon and end 420 apart at the
 * bottom, and index 3 runs straight down.
 */
const orchard: Scene = (random, light) =>
  d.sky(light, 430) +
  d.clouds(random, 4, light.pale) +
  d.ridge(random, 390, 46, light.land[0]) +
  d.rect(0, 430, 1200, 380, light.land[1]) +
  d.repeat(7, index =>
    d.path(
      `M${600 + (index - 3) * 60} 430L${600 + (index - 3) * 420 - 60} 800L${600 + (index - 3) * 420 + 60} 800Z`,
      light.land[2],
      'opacity=".35"',
    ),
  ) +
  [0, 1, 2]
    .map(row => {
      // Row 1 is shifted by half a gap and starts at 300 * 0.5 - 30 = 120, while rows 0 and 2
      // start at -30. The extra tree in the count makes up for that start left of the edge.
      const size = 130 + row * 110
      const gap = 170 + row * 130
      return d.repeat(Math.ceil(1200 / gap) + 1, index =>
        d.tree(
          random,
          index * gap + (row % 2) * gap * 0.5 - 30,
          500 + row * 130,
          size,
          light.land[3],
          [light.land[2], light.land[1], light.land[3]],
          light.accent,
        ),
      )
    })
    .join('') +
  d.figure(560, 770, 120, light.accent)

const city: Scene = (random, light) => {
  // Adds blocks until x passes 1200. Each reaches 200 below foot, so no sky shows beneath it, and
  // the water joined afterwards is painted over the excess.
  const blocks = (foot: number, tallest: number, fill: string, lit: boolean) => {
    let x = -20
    let markup = ''
    while (x < 1200) {
      const wide = random.between(54, 120)
      const tall = random.between(tallest * 0.4, tallest)
      markup += d.rect(x, foot - tall, wide, tall + 200, fill)
      if (random.next() > 0.7) markup += d.rect(x + wide / 2 - 2, foot - tall - 46, 4, 46, fill)
      if (lit) {
        // The - 1 keeps windows inside the wall: a block 230 tall gives 7.8, so rows 0 to 7, and
        // the last ends 208 below the roof. A colour is drawn only for cells that are lit, so the
        // number of draws varies and affects everything after.
        for (let row = 0; row < tall / 26 - 1; row++) {
          for (let column = 0; column < wide / 18 - 1; column++) {
            if (random.next() > 0.5)
              markup += d.rect(
                x + 9 + column * 18,
                foot - tall + 14 + row * 26,
                8,
                12,
                random.pick([light.accent, light.pale]),
                'opacity=".8"',
              )
          }
        }
      }
      x += wide + random.between(0, 8)
    }
    return markup
  }
  return (
    d.sky(light) +
    d.sun(random.between(250, 950), 220, 46, light.pale) +
    blocks(620, 380, light.land[0], false) +
    blocks(640, 290, light.land[1], false) +
    blocks(680, 230, light.land[3], true) +
    d.water(random, 680, [light.land[2], light.land[3]], light.accent)
  )
}

const street: Scene = (random, light) => {
  // Six windows fill two columns at y 236, 340 and 444. Window 5, lower right, shares the colour
  // of the door, which starts just beneath it at 512.
  const houses = d.repeat(8, index => {
    const x = index * 156 - 20
    const wall = random.pick([light.land[0], light.pale, light.sky[2], light.accent, light.land[1]])
    return (
      d.rect(x, 200, 154, 420, wall) +
      d.path(`M${x - 6} 202L${x + 77} 116L${x + 160} 202Z`, light.land[3]) +
      d.rect(x + 112, 120, 20, 60, light.land[2]) +
      d.repeat(6, window =>
        d.rect(
          x + 22 + (window % 2) * 66,
          236 + Math.floor(window / 2) * 104,
          42,
          64,
          window === 5 ? light.land[2] : light.land[3],
          'opacity=".8" rx="2"',
        ),
      ) +
      d.rect(x + 88, 512, 44, 108, light.land[2])
    )
  })
  const people = d.repeat(6, index => {
    const x = 130 + index * 185 + random.between(-40, 40)
    const foot = 690 + random.between(-10, 60)
    // Without an umbrella the canopy's colour is not drawn either, so this choice changes the
    // draws that later people receive. The canopy spans x - 56 to x + 60, two radii of 58, and is
    // therefore a half ellipse.
    const umbrella = random.next() > 0.35
    return (
      d.figure(x, foot, 130, random.pick([light.accent, light.land[3], light.land[2]])) +
      (umbrella
        ? d.path(
            `M${d.n(x - 56)} ${d.n(foot - 132)}A58 46 0 0 1 ${d.n(x + 60)} ${d.n(foot - 132)}Z`,
            random.pick([light.accent, light.land[3], light.sky[0]]),
          ) + d.rect(x + 1, foot - 134, 3, 60, light.land[3])
        : '')
    )
  })
  return (
    d.sky(light) +
    d.clouds(random, 5, light.pale, 140) +
    houses +
    d.rect(0, 618, 1200, 190, light.land[1]) +
    d.rect(0, 618, 1200, 18, light.land[2]) +
    people
  )
}

const market: Scene = (random, light) => {
  // Eight awning stripes are 32.5 wide at the top, 260 in total, but 34 wide and 33.5 apart at the
  // bottom, so the cloth flares. The arc radius of 16 is less than half of 34, and SVG scales it
  // up to 17, giving round scallops. The goods are painted after the counter and overlap its edge
  // at 540.
  const stall = (x: number, colour: string) =>
    d.rect(x + 8, 380, 8, 260, light.land[3]) +
    d.rect(x + 244, 380, 8, 260, light.land[3]) +
    d.rect(x, 540, 260, 110, light.land[2]) +
    d.repeat(8, index =>
      d.path(
        `M${x + index * 32.5} 330L${x + 32.5 + index * 32.5} 330L${x + 34 + index * 33.5 - 4} 404A16 16 0 0 1 ${x + index * 33.5 - 4} 404Z`,
        index % 2 ? light.pale : colour,
      ),
    ) +
    d.repeat(34, () =>
      d.circle(
        x + random.between(14, 246),
        random.between(516, 544),
        random.between(10, 15),
        random.pick([light.accent, '#d9a23a', '#6f8f4a', '#a63d2f', '#e0c067']),
      ),
    )
  // Stalls are 260 wide and 300 apart. Positions pair with colours by index, and the cast would
  // hide a missing colour, so extend both lists together.
  return (
    d.sky(light) +
    d.clouds(random, 3, light.pale, 150) +
    d.repeat(9, index =>
      d.rect(index * 140 - 20, 190 + random.between(0, 60), 138, 500, index % 2 ? light.land[0] : light.sky[2]),
    ) +
    d.rect(0, 640, 1200, 170, light.land[1]) +
    [30, 330, 630, 930].map((x, index) => stall(x, [light.accent, '#3f6d73', '#c08a2e', '#56724a'][index] as string)).join('') +
    d.repeat(6, index =>
      d.figure(
        110 + index * 200 + random.between(-40, 40),
        745 + random.between(-25, 30),
        170,
        random.pick([light.land[3], light.accent, '#3f6d73', '#7b5a7a']),
      ),
    )
  )
}

const balloons: Scene = (random, light) => {
  // Five ellipses of equal height and shrinking width, 1, 0.78, 0.56, 0.34 and 0.12 of size,
  // alternate two colours to form vertical panels. A sixth would get a negative width. The ropes
  // span 1.45 to 1.6 of size below y, exactly from the skirt to the basket.
  const balloon = (x: number, y: number, size: number, colours: [string, string]) =>
    d.repeat(5, index => d.ellipse(x, y, size * (1 - index * 0.22), size * 1.12, index % 2 ? colours[1] : colours[0])) +
    d.path(
      `M${d.n(x - size * 0.5)} ${d.n(y + size * 0.92)}L${d.n(x + size * 0.5)} ${d.n(y + size * 0.92)}L${d.n(x + size * 0.14)} ${d.n(y + size * 1.45)}L${d.n(x - size * 0.14)} ${d.n(y + size * 1.45)}Z`,
      colours[0],
    ) +
    d.rect(x - size * 0.15, y + size * 1.6, size * 0.3, size * 0.22, light.land[3], 'rx="3"') +
    d.stroke(
      `M${d.n(x - size * 0.13)} ${d.n(y + size * 1.45)}V${d.n(y + size * 1.6)}M${d.n(x + size * 0.13)} ${d.n(y + size * 1.45)}V${d.n(y + size * 1.6)}`,
      light.land[3],
      2,
    )
  return (
    d.sky(light) +
    d.clouds(random, 6, light.pale, 420) +
    d.ridge(random, 610, 46, light.land[0]) +
    d.ridge(random, 690, 34, light.land[1]) +
    d.ridge(random, 760, 18, light.land[3]) +
    balloon(840, 220, 130, [light.accent, light.pale]) +
    balloon(380, 300, 92, ['#3f6d73', '#e2c372']) +
    balloon(600, 170, 46, [light.land[2], light.accent]) +
    balloon(1070, 420, 40, ['#c08a2e', light.pale]) +
    balloon(160, 190, 36, [light.accent, light.land[1]])
  )
}

const village: Scene = (random, light) => {
  // x is the left wall and foot the ground. The roof starts at 0.58 of size, slightly below the
  // wall's top at 0.6, so the two overlap, and its eaves stand out by 0.12 on each side.
  const house = (x: number, foot: number, size: number) =>
    d.rect(x, foot - size * 0.6, size, size * 0.6, random.pick([light.land[2], light.accent, light.land[3]])) +
    d.path(
      `M${d.n(x - size * 0.12)} ${d.n(foot - size * 0.58)}L${d.n(x + size * 0.5)} ${d.n(foot - size * 1.12)}L${d.n(x + size * 1.12)} ${d.n(foot - size * 0.58)}Z`,
      light.pale,
    ) +
    d.repeat(2, window => d.rect(x + size * (0.18 + window * 0.42), foot - size * 0.42, size * 0.2, size * 0.2, '#f6cd74'))
  // The small white dots are joined last and spread over the whole canvas, so they fall in front
  // of houses and trees alike.
  return (
    d.sky(light) +
    d.ridge(random, 380, 80, light.land[0]) +
    d.ridge(random, 500, 50, light.pale) +
    d.repeat(9, () => house(random.between(60, 1080), random.between(560, 640), random.between(60, 90))) +
    d.path('M590 560L590 330L612 270L634 330L634 560Z', light.land[2]) +
    d.circle(612, 372, 12, light.pale) +
    d.ridge(random, 670, 22, light.pale) +
    d.repeat(4, index => house(120 + index * 270 + random.between(-30, 30), 735, 130)) +
    d.repeat(10, () => d.pine(random.between(0, 1200), random.between(770, 820), random.between(120, 190), light.land[3])) +
    d.repeat(110, () => d.circle(random.between(0, 1200), random.between(0, 800), random.between(1.5, 4), '#fff', 'opacity=".8"'))
  )
}

const turbines: Scene = (random, light) => {
  const turbine = (x: number, foot: number, size: number) => {
    const top = foot - size
    // Three blades 120 degrees apart look the same after a 120 degree turn, so this range covers
    // every position. It is drawn once per turbine, which keeps the blades evenly spaced.
    const turn = random.between(0, 120)
    const blade = (angle: number) => {
      // Converts degrees to radians. a + 1.57 is about a quarter turn further and gives the
      // blade's root its width, 0.02 of size to each side of the hub. At size 250 the root is 10
      // wide and the tip 130 from the hub.
      const a = ((angle + turn) * Math.PI) / 180
      const reach = size * 0.52
      return d.path(
        `M${d.n(x + Math.cos(a + 1.57) * size * 0.02)} ${d.n(top + Math.sin(a + 1.57) * size * 0.02)}L${d.n(x + Math.cos(a) * reach)} ${d.n(top + Math.sin(a) * reach)}L${d.n(x - Math.cos(a + 1.57) * size * 0.02)} ${d.n(top - Math.sin(a + 1.57) * size * 0.02)}Z`,
        light.pale,
      )
    }
    return (
      d.path(
        `M${d.n(x - size * 0.022)} ${foot}L${d.n(x - size * 0.01)} ${d.n(top)}L${d.n(x + size * 0.01)} ${d.n(top)}L${d.n(x + size * 0.022)} ${foot}Z`,
        light.pale,
      ) +
      blade(0) +
      blade(120) +
      blade(240) +
      d.circle(x, top, size * 0.025, light.land[2])
    )
  }
  // Ridges alternate with turbines: the ridge at 590 is painted over the three smaller ones, and
  // the large turbine then stands in front of it.
  return (
    d.sky(light) +
    d.clouds(random, 5, light.pale) +
    d.ridge(random, 500, 50, light.land[0]) +
    turbine(250, 560, 250) +
    turbine(560, 580, 290) +
    turbine(1020, 560, 230) +
    d.ridge(random, 590, 40, light.land[1]) +
    turbine(800, 690, 460) +
    d.ridge(random, 690, 24, light.land[2]) +
    d.repeat(12, index => d.ellipse(90 + index * 95 + random.between(-30, 30), 752 + random.between(-16, 20), 17, 11, light.pale))
  )
}

const waves: Scene = (random, light) => {
  const row = (top: number, size: number, fill: string) => {
    // One extra crest covers the shift to the left and another gives some margin. At size 150
    // there are 10 crests, 1500 units, which reach at least 1350 even from a start of -150.
    const count = Math.ceil(1200 / size) + 2
    const start = -random.between(0, size)
    // Each relative curve ends level with its start, so crests chain without drift. The control
    // point is 0.42 of size up, and the curve reaches half that, 31.5 at size 150. Fill and
    // outline reuse this string and therefore match.
    const crests = Array.from({length: count}, () => `q${d.n(size * 0.5)} ${d.n(-size * 0.42)} ${d.n(size)} 0`).join('')
    return (
      d.path(`M${d.n(start)} ${top}${crests}V820H${d.n(start)}Z`, fill) +
      d.stroke(`M${d.n(start)} ${top}${crests}`, light.pale, 5, 'opacity=".7"')
    )
  }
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

const garden: Scene = (random, light) => {
  // Beds are joined from the smallest and farthest to the largest and nearest. Petals sit 1.256
  // radians apart, about 72 degrees, so five complete the ring, and each picks its own colour. The
  // yellow centre goes last to stay on top.
  const bed = (top: number, size: number, colours: string[]) =>
    d.repeat(Math.round(1700 / size), () => {
      const x = random.between(-10, 1210)
      const y = top + random.between(-size, size)
      return (
        d.stroke(`M${d.n(x)} ${d.n(y)}v${d.n(size * 1.6)}`, light.land[2], size * 0.12) +
        d.repeat(5, petal =>
          d.circle(
            x + Math.cos(petal * 1.256) * size * 0.28,
            y + Math.sin(petal * 1.256) * size * 0.28,
            size * 0.22,
            random.pick(colours),
          ),
        ) +
        d.circle(x, y, size * 0.14, '#f2cf63')
      )
    })
  const panes = d.repeat(9, index => d.stroke(`M${420 + index * 45} 250V470`, light.land[3], 4))
  return (
    d.sky(light) +
    d.clouds(random, 4, light.pale) +
    d.ridge(random, 400, 40, light.land[0]) +
    d.rect(0, 450, 1200, 360, light.land[1]) +
    d.path('M420 470V290L600 190L780 290V470Z', light.pale, 'opacity=".75"') +
    panes +
    d.stroke('M420 470V290L600 190L780 290V470ZM420 290H780M420 380H780', light.land[3], 6) +
    bed(520, 26, [light.accent, '#e59a8f', light.pale]) +
    bed(610, 42, ['#8d6aa0', '#c9a7d1', light.pale]) +
    bed(710, 64, [light.accent, '#e6b34c', '#f4dba0'])
  )
}

/**
 * orchard and garden refer to the functions defined above, not to the exports of gardens.ts.
 */
export const outdoors = {
  hills,
  peaks,
  regatta,
  harbour,
  lighthouse,
  bridge,
  train,
  forest,
  orchard,
  city,
  street,
  market,
  balloons,
  village,
  turbines,
  waves,
  garden,
}
