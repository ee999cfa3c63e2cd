/*
 * Draws the indoor scenes, plus an observatory, a match and a cycling race, as strings of SVG
 * markup, and exports them in one object keyed by name. Each scene takes a random source and a
 * Light palette, and most define small local helpers for repeated objects. Output is joined from
 * back to front, since later SVG elements cover earlier ones. Random draws follow evaluation
 * order, so adding or moving one changes what the later shapes receive.
 */
import type {Random} from '#sandbox/content/random'

import * as d from './drawing'
import type {Light} from './drawing'

type Scene = (random: Random, light: Light) => string

/**
 * The defaults read the light of the same call; library and theatre override them for a darker
 * backdrop. The gradient comes back in two parts, and markup has to be output as well as fill
 * being used.
 */
const wall = (light: Light, top = light.sky[1], bottom = light.sky[2]) => {
  const {fill, markup} = d.gradient([top, bottom])
  return markup + d.rect(0, 0, 1200, 800, fill)
}

const kitchen: Scene = (random, light) => {
  const fruit = (x: number, y: number, r: number, colour: string) =>
    d.ellipse(x, y + r * 0.95, r * 0.9, r * 0.16, '#000', 'opacity=".18"') +
    d.circle(x, y, r, colour) +
    d.ellipse(x - r * 0.3, y - r * 0.36, r * 0.26, r * 0.16, '#fff', 'opacity=".45"')
  // x is the centre line. The base is fixed at 590, ten units below the table's edge at 580, so
  // the bottle stands on the surface.
  const bottle = (x: number, colour: string) =>
    d.path(
      `M${x - 36} 590V380Q${x - 34} 330 ${x - 13} 300V220H${x + 13}V300Q${x + 34} 330 ${x + 36} 380V590Z`,
      colour,
      'opacity=".88"',
    ) +
    d.rect(x - 16, 204, 32, 20, light.land[3]) +
    d.rect(x - 36, 430, 72, 84, light.pale)
  // Tiles of 134 by 124 on a 140 by 130 grid leave joints of 6, and starting at -20 lets the
  // pattern run off both sides. The four fruits with random height and colour come after the
  // bowl's rim, so they are painted over it.
  return (
    wall(light) +
    d.repeat(9, column =>
      d.repeat(4, row => d.rect(column * 140 - 20, row * 130 - 10, 134, 124, light.pale, 'opacity=".32" rx="3"')),
    ) +
    d.rect(0, 580, 1200, 230, light.land[2]) +
    d.rect(0, 580, 1200, 14, light.land[1]) +
    bottle(250, light.land[3]) +
    bottle(345, light.land[1]) +
    d.path('M470 470H810Q800 610 700 626H580Q480 610 470 470Z', light.pale) +
    d.ellipse(640, 470, 170, 26, light.land[0]) +
    [530, 600, 672, 745]
      .map(x => fruit(x, 446 + random.between(-10, 8), 42, random.pick(['#e3b23c', '#d9772b', light.accent])))
      .join('') +
    fruit(640, 400, 42, '#e3b23c') +
    fruit(900, 610, 40, light.accent) +
    fruit(985, 625, 34, '#e3b23c') +
    d.path('M120 650H420L400 684H140Z', light.pale) +
    d.ellipse(270, 636, 110, 34, '#c58b4f') +
    d.repeat(4, index => d.stroke(`M${200 + index * 42} 612l18 34`, '#8d5a2c', 6))
  )
}

const library: Scene = (random, light) => {
  // Returns one row of books on its board. With 150 of book space and a board of 16, a shelf is
  // 166 high, which is also the step between the tops -10, 156, 322 and 488. The last one ends at
  // 654, where the floor starts.
  const shelf = (top: number) => {
    let x = 0
    let markup = d.rect(0, top + 150, 1200, 16, light.land[3])
    // The minimum width of 16 is what moves x forward and ends the loop. The last book may run
    // past 1200.
    while (x < 1200) {
      const wide = random.between(16, 42)
      const tall = random.between(100, 142)
      const colour = random.pick([light.accent, light.land[1], light.land[2], light.pale, '#7c5c3c', '#3f5f66', '#b98f45'])
      // A book is 2 narrower than its slot to leave a gap, and y = top + 150 - tall keeps its foot
      // on the board at any height. The label is still 8 wide on the narrowest book.
      markup +=
        d.rect(x, top + 150 - tall, wide - 2, tall, colour) +
        d.rect(x + 3, top + 164 - tall, wide - 8, 5, light.pale, 'opacity=".6"')
      x += wide
    }
    return markup
  }
  return (
    wall(light, light.land[3], light.land[2]) +
    [-10, 156, 322, 488].map(shelf).join('') +
    d.rect(0, 654, 1200, 150, '#6b4a30') +
    d.figure(460, 770, 330, light.accent) +
    d.rect(700, 600, 320, 16, light.land[3]) +
    d.rect(725, 616, 14, 190, light.land[3]) +
    d.rect(980, 616, 14, 190, light.land[3]) +
    d.path('M770 600Q810 570 858 592Q906 570 946 600Z', light.pale) +
    d.rect(1000, 520, 5, 80, light.land[3]) +
    d.path('M966 522L1040 522L1022 484L984 484Z', '#f0c25a')
  )
}

/**
 * The dome spans 430 to 770, twice its radius of 170, so the arc is an exact half circle that
 * peaks at 350, just above the dark slit starting at 352.
 */
const observatory: Scene = (random, light) =>
  d.sky(light) +
  d.stars(random, 260, 620) +
  d.path('M0 120Q600 330 1200 60L1200 200Q620 440 0 260Z', light.pale, 'opacity=".08"') +
  d.path('M0 160Q600 350 1200 100L1200 160Q620 400 0 220Z', light.pale, 'opacity=".1"') +
  d.ridge(random, 640, 36, light.land[1]) +
  d.path('M430 640V520A170 170 0 0 1 770 520V640Z', light.pale) +
  d.path('M582 352L618 352L640 520L590 520Z', light.land[3]) +
  d.path('M596 500L470 250L500 236L626 492Z', light.land[2]) +
  d.rect(410, 520, 380, 18, light.land[2]) +
  d.rect(430, 536, 340, 130, light.land[0]) +
  d.rect(570, 580, 50, 86, '#f0c25a') +
  d.ridge(random, 700, 18, light.land[3]) +
  d.figure(860, 704, 70, light.land[2]) +
  d.figure(905, 706, 66, light.accent)

const theatre: Scene = (random, light) => {
  // One strip of curtain, straight on the left and bulging on the right. Strips are 44 wide at the
  // top but placed 42 apart, so neighbours overlap there by 2.
  const fold = (x: number, wide: number, length: number, colour: string) =>
    d.path(`M${d.n(x)} 0H${d.n(x + wide)}Q${d.n(x + wide + 10)} ${length / 2} ${d.n(x + wide - 4)} ${length}H${d.n(x)}Z`, colour)
  const cloth = ['#7d1f22', '#93282a', '#6a181c']
  // A scallop's control point lies at 150 to 164, but a quadratic curve with both ends at 0
  // reaches only half of that, so the cloth hangs 75 to 82 deep. The circles along the bottom are
  // centred at 806, which leaves just their upper part above the 800 edge.
  return (
    wall(light, '#241a2a', '#4b3244') +
    d.path('M420 0L250 700H950L780 0Z', '#ffe7b0', 'opacity=".16"') +
    d.path('M560 0L430 700H830L700 0Z', '#ffe7b0', 'opacity=".16"') +
    d.rect(0, 650, 1200, 160, '#3a2820') +
    d.ellipse(600, 690, 300, 34, '#ffe7b0', 'opacity=".35"') +
    d.figure(520, 690, 250, light.accent) +
    d.figure(660, 694, 262, '#3f6d73') +
    d.path('M690 530Q760 500 800 440', 'none', 'stroke="#caa183" stroke-width="16" stroke-linecap="round"') +
    d.repeat(6, index => fold(index * 42, 44, 660, cloth[index % 3] as string)) +
    d.repeat(6, index => fold(950 + index * 42, 44, 660, cloth[index % 3] as string)) +
    d.repeat(13, index =>
      d.path(
        `M${index * 96 - 20} 0H${index * 96 + 80}Q${index * 96 + 30} ${d.n(150 + random.between(0, 14))} ${index * 96 - 20} 0Z`,
        cloth[(index + 1) % 3] as string,
      ),
    ) +
    d.repeat(16, index => d.circle(40 + index * 76, 806, 34, '#160f18'))
  )
}

const workshop: Scene = (random, light) => {
  // Handles vary from 70 to 150 in length but share the same top, so the tools hang level under
  // the rail. The head is painted second and covers the handle's first 10 units.
  const tool = (x: number) =>
    d.rect(x, 150, 9, random.between(70, 150), '#8a5f3a') + d.rect(x - 14, 138, 38, 22, light.land[3], 'rx="3"')
  return (
    wall(light) +
    d.rect(700, 110, 360, 290, light.pale) +
    d.stroke('M700 255H1060M880 110V400', light.land[3], 8) +
    d.stroke('M700 110H1060V400H700Z', light.land[3], 14) +
    d.rect(100, 120, 480, 10, '#8a5f3a') +
    d.repeat(9, index => tool(130 + index * 50)) +
    d.rect(60, 560, 1080, 36, '#8a5f3a') +
    d.rect(110, 596, 34, 210, '#6e492b') +
    d.rect(1050, 596, 34, 210, '#6e492b') +
    d.figure(420, 800, 480, '#3f5f66') +
    d.rect(520, 500, 240, 60, '#c58b4f') +
    d.path('M520 500Q640 420 760 500Z', '#a86f38') +
    d.repeat(18, () => d.ellipse(random.between(500, 1000), random.between(545, 560), 16, 5, '#e0b77f')) +
    d.rect(880, 470, 90, 92, light.accent, 'rx="5"')
  )
}

/**
 * Returns a scene instead of drawing one: long and grey are fixed once, while skin, hair, coat and
 * glasses are drawn anew on each call.
 */
const portrait =
  (long: boolean, grey = false): Scene =>
  (random, light) => {
    const skin = random.pick(['#e6bc98', '#c99470', '#8d5a3c', '#f0cdb0', '#6f4630', '#d8a67f'])
    // The second list holds greyish shades too, so a portrait without the grey flag can still come
    // out grey-haired.
    const hair = random.pick(grey ? ['#b9b4aa', '#d5d1c8'] : ['#2a211d', '#5b3a24', '#8c8880', '#c8c3b8', '#a5622f', '#151312'])
    const coat = random.pick([light.accent, light.land[3], '#3f5f66', '#5b4a6b', '#8a6a3a'])
    const glasses = random.next() > 0.55
    // Long hair has two parts: a back panel painted before the neck and face, and a fringe after
    // them. The mouth's control point at 476 to 496 puts the middle of the curve at 470 to 480,
    // below its corners at 464, so the face smiles whatever is drawn.
    return (
      wall(light) +
      d.circle(860, 260, 250, light.pale, 'opacity=".4"') +
      d.rect(0, 0, 180, 800, light.land[0], 'opacity=".35"') +
      (long ? d.path('M430 360Q420 110 600 110Q780 110 770 360L790 600H410Z', hair) : '') +
      d.path('M250 800Q270 620 480 580L600 640L720 580Q930 620 950 800Z', coat) +
      d.path('M530 500H670V590Q600 660 530 590Z', skin) +
      d.path('M530 520Q600 570 670 520V545Q600 600 530 545Z', '#000', 'opacity=".14"') +
      d.ellipse(600, 370, 132, 168, skin) +
      d.ellipse(468, 380, 18, 32, skin) +
      d.ellipse(732, 380, 18, 32, skin) +
      d.path(
        long
          ? 'M462 370Q460 190 600 180Q740 190 738 370Q720 260 640 250Q520 250 462 370Z'
          : 'M458 350Q440 170 600 168Q760 170 742 350Q735 270 690 244Q600 270 510 244Q465 270 458 350Z',
        hair,
      ) +
      [548, 652]
        .map(
          x =>
            d.ellipse(x, 372, 9, 11, '#2a211d') +
            d.stroke(`M${x - 24} ${342}Q${x} 330 ${x + 24} 342`, hair, 8, 'stroke-linecap="round"'),
        )
        .join('') +
      d.stroke('M600 380Q588 420 604 426', '#000', 4, 'opacity=".35" stroke-linecap="round"') +
      d.stroke(`M558 464Q600 ${d.n(random.between(476, 496))} 642 464`, '#8a3b32', 8, 'stroke-linecap="round"') +
      (glasses
        ? d.stroke(
            'M514 374a34 32 0 1 0 68 0a34 32 0 1 0 -68 0M618 374a34 32 0 1 0 68 0a34 32 0 1 0 -68 0M582 370Q600 360 618 370',
            light.land[3],
            6,
          )
        : '') +
      d.path('M480 580L600 640L560 720Z', light.pale) +
      d.path('M720 580L600 640L640 720Z', light.pale)
    )
  }

const match: Scene = (random, light) => {
  // Takes its random draws here but is painted where it is joined, after the stand's rectangles.
  // With radius 9 the lowest dot ends at 339, just above the pale board at 340.
  const crowd = d.repeat(520, () =>
    d.circle(
      random.between(0, 1200),
      random.between(90, 330),
      9,
      random.pick([light.accent, light.pale, light.land[2], light.land[1], '#d9a23a', '#caa183']),
    ),
  )
  // Body parts are fractions of size measured up from foot, so one number rescales the player. At
  // foot 650 and size 250 the hips are at 530 and the head's centre at 410. The group turns about
  // (x, foot), which keeps that ground point fixed; a positive lean is clockwise.
  const player = (x: number, foot: number, size: number, shirt: string, lean: number) =>
    `<g transform="rotate(${lean} ${d.n(x)} ${foot})">` +
    d.stroke(
      `M${d.n(x)} ${d.n(foot - size * 0.48)}L${d.n(x - size * 0.2)} ${d.n(foot - size * 0.22)}L${d.n(x - size * 0.28)} ${foot}M${d.n(x)} ${d.n(foot - size * 0.48)}L${d.n(x + size * 0.2)} ${d.n(foot - size * 0.28)}L${d.n(x + size * 0.34)} ${d.n(foot - size * 0.1)}`,
      '#caa183',
      size * 0.09,
      'stroke-linecap="round" stroke-linejoin="round"',
    ) +
    d.stroke(
      `M${d.n(x)} ${d.n(foot - size * 0.78)}L${d.n(x - size * 0.24)} ${d.n(foot - size * 0.62)}M${d.n(x)} ${d.n(foot - size * 0.78)}L${d.n(x + size * 0.26)} ${d.n(foot - size * 0.66)}`,
      '#caa183',
      size * 0.07,
      'stroke-linecap="round"',
    ) +
    d.rect(x - size * 0.12, foot - size * 0.86, size * 0.24, size * 0.32, shirt, `rx="${d.n(size * 0.07)}"`) +
    d.rect(x - size * 0.13, foot - size * 0.58, size * 0.26, size * 0.16, light.pale) +
    d.circle(x, foot - size * 0.96, size * 0.08, '#8d5a3c') +
    '</g>'
  return (
    d.rect(0, 0, 1200, 800, light.land[3]) +
    d.rect(0, 70, 1200, 280, light.land[2]) +
    crowd +
    d.rect(0, 340, 1200, 40, light.pale) +
    d.repeat(8, index => d.rect(index * 160, 346, 110, 28, index % 2 ? light.accent : light.land[3])) +
    d.repeat(8, index => d.rect(0, 380 + index * 54, 1200, 54, index % 2 ? '#5f8a4c' : '#6b9756')) +
    d.stroke('M0 470H1200M600 470V800M420 800a180 130 0 0 1 360 0', '#fff', 6, 'opacity=".8"') +
    player(420, 650, 250, light.accent, -8) +
    player(760, 690, 280, '#2f4a7a', 9) +
    player(1010, 560, 170, light.accent, 4) +
    player(170, 560, 165, '#2f4a7a', -5) +
    d.circle(596, 672, 22, '#fff') +
    d.path('M588 664l12 -4l8 10l-8 10l-12 -4Z', '#222')
  )
}

const cycling: Scene = (random, light) => {
  // foot is the ground line under the tyres: wheel centres lie 0.2 of size above it, equal to the
  // radius. Foot 730 and size 260 give centres at 678 and a radius of 52. Wheels and frame go
  // first so that the rider covers them.
  const rider = (x: number, foot: number, size: number, shirt: string) => {
    const wheel = (at: number) =>
      `<circle cx="${d.n(at)}" cy="${d.n(foot - size * 0.2)}" r="${d.n(size * 0.2)}" fill="none" stroke="#1f1f25" stroke-width="${d.n(size * 0.022)}"/>`
    return (
      wheel(x - size * 0.3) +
      wheel(x + size * 0.3) +
      d.stroke(
        `M${d.n(x - size * 0.3)} ${d.n(foot - size * 0.2)}L${d.n(x - size * 0.1)} ${d.n(foot - size * 0.48)}L${d.n(x + size * 0.22)} ${d.n(foot - size * 0.5)}L${d.n(x + size * 0.3)} ${d.n(foot - size * 0.2)}M${d.n(x - size * 0.1)} ${d.n(foot - size * 0.48)}L${d.n(x)} ${d.n(foot - size * 0.2)}L${d.n(x + size * 0.22)} ${d.n(foot - size * 0.5)}`,
        light.land[3],
        size * 0.026,
      ) +
      d.stroke(
        `M${d.n(x - size * 0.12)} ${d.n(foot - size * 0.58)}L${d.n(x + size * 0.08)} ${d.n(foot - size * 0.42)}L${d.n(x)} ${d.n(foot - size * 0.18)}`,
        '#23232a',
        size * 0.08,
        'stroke-linecap="round" stroke-linejoin="round"',
      ) +
      d.stroke(
        `M${d.n(x - size * 0.12)} ${d.n(foot - size * 0.6)}L${d.n(x + size * 0.14)} ${d.n(foot - size * 0.8)}`,
        shirt,
        size * 0.15,
        'stroke-linecap="round"',
      ) +
      d.stroke(
        `M${d.n(x + size * 0.14)} ${d.n(foot - size * 0.76)}L${d.n(x + size * 0.24)} ${d.n(foot - size * 0.54)}`,
        '#caa183',
        size * 0.05,
        'stroke-linecap="round"',
      ) +
      d.circle(x + size * 0.24, foot - size * 0.87, size * 0.075, '#caa183') +
      d.path(
        `M${d.n(x + size * 0.14)} ${d.n(foot - size * 0.88)}a${d.n(size * 0.1)} ${d.n(size * 0.09)} 0 0 1 ${d.n(size * 0.2)} 0Z`,
        light.accent,
      )
    )
  }
  // The road climbs to the right, so each rider is 7 higher and 10 smaller than the one before,
  // from foot 730 and size 260 to 702 and 220. Shirts pair with positions by index; a sixth
  // position needs a sixth colour, because the cast would hide the undefined.
  return (
    d.sky(light) +
    d.clouds(random, 4, light.pale) +
    d.ridge(random, 380, 80, light.land[0]) +
    d.ridge(random, 500, 50, light.land[1]) +
    d.rect(0, 570, 1200, 240, light.land[2]) +
    d.path('M0 640L1200 610V760L0 800Z', '#8b8b8b') +
    d.path('M0 716L1200 682V688L0 724Z', light.pale, 'opacity=".8"') +
    [180, 380, 560, 760, 980]
      .map((x, index) =>
        rider(x, 730 - index * 7, 260 - index * 10, [light.accent, '#2f4a7a', '#d9a23a', '#3f6d73', light.pale][index] as string),
      )
      .join('')
  )
}

/**
 * The three portraits come from one builder and differ only in their flags. Without a type
 * annotation the exact key names stay known to the compiler.
 */
export const indoors = {
  kitchen,
  library,
  observatory,
  theatre,
  workshop,
  woman: portrait(true),
  grandmother: portrait(true, true),
  man: portrait(false),
  match,
  cycling,
}
