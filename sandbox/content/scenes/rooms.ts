/*
 * Draws indoor scenes as SVG markup on a canvas about 1200 by 800 units. Each scene defines small
 * helpers for its repeated objects, then joins wall, furniture and foreground from back to front.
 * Colours come from the light where they should follow its mood and are fixed elsewhere. Positions
 * are mostly constant, and `random` varies details such as book sizes, so the order of its draws
 * is part of the result.
 */
import * as d from './drawing'
import type {Scene} from './lights'

export const kitchen: Scene = (random, light) => {
  // Everything scales from the radius `r`: the shadow sits just above the lower edge and the
  // highlight up and to the left. With `r` 40, the shadow is centred 38 below the middle.
  const fruit = (x: number, y: number, r: number, colour: string) =>
    d.ellipse(x, y + r * 0.95, r * 0.9, r * 0.16, '#000', 'opacity=".18"') +
    d.circle(x, y, r, colour) +
    d.ellipse(x - r * 0.3, y - r * 0.36, r * 0.26, r * 0.16, '#fff', 'opacity=".45"')
  const bottle = (x: number, colour: string) =>
    d.path(
      `M${x - 36} 590V380Q${x - 34} 330 ${x - 13} 300V220H${x + 13}V300Q${x + 34} 330 ${x + 36} 380V590Z`,
      colour,
      'opacity=".88"',
    ) +
    d.rect(x - 16, 204, 32, 20, light.land[3]) +
    d.rect(x - 36, 430, 72, 84, light.pale)
  // Tiles are 134 wide at a pitch of 140, which leaves a joint of 6. Nine columns run from -20 to
  // 1234, so both edges of the picture are covered. The bottles end at 590, below the counter's
  // edge at 580, so they must follow the counter to stand on it.
  return (
    d.wall(light) +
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

export const library: Scene = (random, light) => {
  // `top` is the upper limit of a compartment 150 high, with a board of 16 below it. The tops
  // passed in are therefore 166 apart, and the last board ends at 488 + 166 = 654, where the floor
  // starts.
  const shelf = (top: number) => {
    let x = 0
    let markup = d.rect(0, top + 150, 1200, 16, light.land[3])
    // Books are added until the row passes the right edge, so the last one may stick out of the
    // picture. The width must stay above 8, or the label band, which is `wide - 8`, would vanish.
    while (x < 1200) {
      const wide = random.between(16, 42)
      const tall = random.between(100, 142)
      const colour = random.pick([light.accent, light.land[1], light.land[2], light.pale, '#7c5c3c', '#3f5f66', '#b98f45'])
      // Subtracting `tall` from the board's position makes books of different heights stand on the
      // same line. The 2 units taken off the width leave a gap before the next book.
      markup +=
        d.rect(x, top + 150 - tall, wide - 2, tall, colour) +
        d.rect(x + 3, top + 164 - tall, wide - 8, 5, light.pale, 'opacity=".6"')
      x += wide
    }
    return markup
  }
  return (
    d.wall(light, light.land[3], light.land[2]) +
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

export const theatre: Scene = (random, light) => {
  // Draws one hanging strip whose right side bulges, with the curve's control point halfway down.
  // Neighbours are 42 apart but 44 wide, so they overlap and no background shows between them at
  // the top.
  const fold = (x: number, wide: number, length: number, colour: string) =>
    d.path(`M${d.n(x)} 0H${d.n(x + wide)}Q${d.n(x + wide + 10)} ${length / 2} ${d.n(x + wide - 4)} ${length}H${d.n(x)}Z`, colour)
  const cloth = ['#7d1f22', '#93282a', '#6a181c']
  // The side curtains follow the figures and the light cones so that they frame the stage. The
  // scallops along the top come next; their curves reach half the depth of the control point, so
  // 150 gives a drop of 75. The audience's heads are last, in front of everything.
  return (
    d.wall(light, '#241a2a', '#4b3244') +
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

export const workshop: Scene = (random, light) => {
  // The head spans 138 to 160 and is drawn after the handle, which starts at 150, so it hides the
  // joint.
  const tool = (x: number) =>
    d.rect(x, 150, 9, random.between(70, 150), '#8a5f3a') + d.rect(x - 14, 138, 38, 22, light.land[3], 'rx="3"')
  // The figure comes after the bench and so stands in front of it. The shavings follow both and
  // are scattered just above the bench's edge at 560.
  return (
    d.wall(light) +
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
