/*
 * Draws a skyline, a row of houses with passers-by, and a market as SVG markup. Repeated objects
 * are built by helpers or counted loops, with sizes, colours and offsets taken from `random`.
 * Distant layers are joined first, and ground or water then covers the lower ends of the
 * buildings. Markup prepared in a constant uses its random draws before the returned expression
 * does, so moving it changes the picture for a given seed.
 */
import * as d from './drawing'
import type {Scene} from './lights'

export const city: Scene = (random, light) => {
  // Fills the width with buildings that stand on the line `foot` and are between 40% and 100% of
  // `tallest` high. Each rectangle continues 200 below that line, so no gap opens above the next
  // layer.
  const blocks = (foot: number, tallest: number, fill: string, lit: boolean) => {
    let x = -20
    let markup = ''
    while (x < 1200) {
      const wide = random.between(54, 120)
      const tall = random.between(tallest * 0.4, tallest)
      markup += d.rect(x, foot - tall, wide, tall + 200, fill)
      if (random.next() > 0.7) markup += d.rect(x + wide / 2 - 2, foot - tall - 46, 4, 46, fill)
      if (lit) {
        // Subtracting 1 keeps a margin at the far edges. A building 54 wide gets 54 / 18 - 1 = 2
        // columns, at offsets 9 and 27; one 230 high gets 8 rows, the last ending 208 below the
        // roof.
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

export const street: Scene = (random, light) => {
  // Houses are 154 wide at a pitch of 156. Window 5 is in the right column of the lowest row,
  // directly above the door, and shares the door's colour. The chimney follows the roof so that it
  // stands out in front of the slope.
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
    const umbrella = random.next() > 0.35
    // The canopy is 116 wide, twice the arc's radius of 58, so it forms exactly half an ellipse.
    // It starts 132 above the ground and moves with the figure.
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

export const market: Scene = (random, light) => {
  // Eight awning strips of 32.5 make up the stall's width of 260. Their lower ends advance by
  // 33.5, so the awning flares to about 4 beyond each side. The scallop is 34 wide, more than
  // twice its radius of 16, and SVG enlarges such an arc to a half circle.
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
  // The house fronts reach down to at least 690, and the ground from 640 hides their uneven lower
  // ends. Stall positions and awning colours are paired by index.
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
