/*
 * Builds an orchard and a flower garden as strings of SVG markup. Pieces are joined from back to
 * front, because SVG paints later elements over earlier ones. Both scenes draw from the caller's
 * random source and take most colours from the palette in light, so moving a random call changes
 * which draw the later shapes receive.
 */
import * as d from './drawing'
import type {Scene} from './lights'

export const orchard: Scene = (random, light) =>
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
      // Rows grow towards the viewer: sizes 130, 240 and 350 with gaps of 170, 300 and 430. Row 0
      // gets ceil(1200 / 170) + 1 = 9 trees.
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

export const garden: Scene = (random, light) => {
  // Smaller flowers need more copies to fill the width: 1700 / size rounds to 65 at size 26, 40 at
  // 42 and 27 at 64.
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
