/*
 * Composes landscape scenes as strings of SVG markup on a canvas of 1200 by 800. A scene takes a
 * generator and a light, and joins shapes from the drawing helpers from back to front, starting
 * with a sky that fills the canvas. The order of the terms therefore decides what covers what, and
 * also which random values a shape receives: moving a term that draws random values changes the
 * shapes after it. The scenes index `light.land` up to 3, so a light needs at least four land
 * colours.
 */
import * as d from './drawing'
import type {Scene} from './lights'

/**
 * Each land colour gets a ridge 105 lower and 8 flatter than the one before. The fourth has its
 * middle line at 675 and a rise of 46, and the pines standing in front of it share its colour.
 */
export const hills: Scene = (random, light) =>
  d.sky(light) +
  d.sun(random.between(250, 950), random.between(170, 300), 48, light.pale) +
  d.clouds(random, 3, light.pale) +
  light.land.map((colour, index) => d.ridge(random, 360 + index * 105, 70 - index * 8, colour)).join('') +
  d.repeat(26, () => d.pine(random.between(0, 1200), random.between(740, 815), random.between(50, 130), light.land[3])) +
  d.birds(random, 5, light.land[3])

export const peaks: Scene = (random, light) => {
  const peak = (x: number, top: number, half: number, fill: string) => {
    const foot = 800
    // Snow covers the top 22% of the height. With top 300 and half 480, the snow line is at 410
    // and the slope is 0.96, so the snow reaches 105.6 to either side. That puts its corners
    // exactly on the outline of the rock.
    const snow = top + (foot - top) * 0.22
    const slope = half / (foot - top)
    const left = x - (snow - top) * slope
    const right = x + (snow - top) * slope
    return (
      d.path(`M${d.n(x - half)} ${foot}L${d.n(x)} ${d.n(top)}L${d.n(x + half)} ${foot}Z`, fill) +
      d.path(`M${d.n(x)} ${d.n(top)}L${d.n(x + half)} ${foot}L${d.n(x + half * 0.2)} ${foot}Z`, '#000', 'opacity=".13"') +
      d.path(
        `M${d.n(x)} ${d.n(top)}L${d.n(left)} ${d.n(snow)}L${d.n(x - half * 0.07)} ${d.n(snow - 16)}L${d.n(x)} ${d.n(snow + 18)}L${d.n(x + half * 0.09)} ${d.n(snow - 10)}L${d.n(right)} ${d.n(snow)}Z`,
        light.pale,
      )
    )
  }
  // The highest peak is drawn last of the three, so it stands in front of the two paler-placed
  // side peaks, and the ridges then cover the feet of all three.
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

export const forest: Scene = (random, light) => {
  // Trees are spaced evenly and then shifted by up to 20, which avoids both large gaps and a
  // visible grid. With 24 trees the step is 50.
  const layer = (foot: number, size: number, fill: string, count: number) =>
    d.repeat(count, index =>
      d.pine(
        (index * 1200) / count + random.between(-20, 20),
        foot + random.between(-14, 14),
        size * random.between(0.75, 1.2),
        fill,
      ),
    )
  // Each row of trees is followed by a band of its own colour that begins above the feet. The
  // first row's feet lie between 506 and 534 and its band starts at 480, so the trunks merge into
  // solid ground.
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

export const turbines: Scene = (random, light) => {
  const turbine = (x: number, foot: number, size: number) => {
    const top = foot - size
    // One turn is drawn per turbine and shared by its blades, which keeps them 120 degrees apart.
    // A range of 120 is enough, because three equal blades look the same after that.
    const turn = random.between(0, 120)
    const blade = (angle: number) => {
      // 1.57 is about a quarter turn in radians, so the offsets at the root are at right angles to
      // the blade. For size 250 the root is 10 wide and the tip is 130 from the hub. The hub
      // circle, drawn after the blades, covers the roots.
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

export const train: Scene = (random, light) => {
  // Cars are 200 wide at steps of 208, which leaves gaps of 8. Index 0 is falsy, so only the first
  // car gets the dark land colour.
  const cars = d.repeat(5, index => {
    const x = 60 + index * 208
    return (
      d.rect(x, 372, 200, 62, index ? light.accent : light.land[3], 'rx="8"') +
      d.rect(x, 402, 200, 6, light.pale) +
      d.repeat(6, window => d.rect(x + 12 + window * 31, 380, 22, 18, light.pale, 'rx="3" opacity=".9"'))
    )
  })
  // Eight arches of 165 run from -20 to 1300 and so pass both edges of the image. Neighbours
  // touch, and their legs of 25 form a pier of 50. The deck at 434 to 452 hides their upper edge
  // at 448, and the cars stand on the deck's top.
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

export const balloons: Scene = (random, light) => {
  // The stripes are ellipses of equal height, each narrower than the last and painted over it. For
  // size 130 the horizontal radii are 130, 101.4, 72.8, 44.2 and 15.6, in alternating colours.
  // Painting them in the opposite order would leave only the widest visible.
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

export const village: Scene = (random, light) => {
  // The roof begins at 0.58 of the size, just under the wall's top at 0.6, so no gap shows between
  // them. It extends 0.12 beyond the wall on both sides.
  const house = (x: number, foot: number, size: number) =>
    d.rect(x, foot - size * 0.6, size, size * 0.6, random.pick([light.land[2], light.accent, light.land[3]])) +
    d.path(
      `M${d.n(x - size * 0.12)} ${d.n(foot - size * 0.58)}L${d.n(x + size * 0.5)} ${d.n(foot - size * 1.12)}L${d.n(x + size * 1.12)} ${d.n(foot - size * 0.58)}Z`,
      light.pale,
    ) +
    d.repeat(2, window => d.rect(x + size * (0.18 + window * 0.42), foot - size * 0.42, size * 0.2, size * 0.2, '#f6cd74'))
  // The small houses come first, the tower covers them, and the four large houses stand in front.
  // The white dots are last so that they fall before everything else.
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

/**
 * Only the stars and the two ridges use random values. The building has fixed coordinates, so its
 * parts must be moved together. The dome's arc has radius 170 over a span of 340, an exact half
 * circle.
 */
export const observatory: Scene = (random, light) =>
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
