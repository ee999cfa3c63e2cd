/*
 * Supplies the shapes that scenes are built from, as strings of SVG markup that callers join in
 * painting order. Basic shapes format numbers and attributes, and larger ones such as ridges,
 * clouds and trees combine them. Functions with random details take the caller's generator and
 * advance it, so the number of values they draw affects whatever is drawn next. Gradients share a
 * counter in this module, which gives each one its own id.
 */
import type {Random} from '#sandbox/content/random'

import type {Light} from './lights'

export const width = 1200
export const height = 800

/**
 * Rounds to one decimal, which keeps the markup short: 12.345 becomes "12.3". Path data is not
 * rounded by `path` or `stroke`, so callers apply this to their own coordinates.
 */
export const n = (value: number) => String(Math.round(value * 10) / 10)

// Simple shapes use `fill-opacity`. With `opacity`, the PDF would contain a separate layer for each shape.
const faded = (more: string) => more.replace('opacity=', 'fill-opacity=')

export const rect = (x: number, y: number, w: number, h: number, fill: string, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" fill="${fill}" ${faded(more)}/>`
export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}" ${faded(more)}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}" ${faded(more)}/>`
export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${faded(more)}/>`
/**
 * A line has no fill, so its opacity has to go to the stroke instead of through `faded`.
 */
export const stroke = (d: string, colour: string, thickness: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${thickness}" ${more.replace('opacity=', 'stroke-opacity=')}/>`

export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({length: count}, (_, index) => draw(index)).join('')

/**
 * The counter is never reset, so images placed in one document don't refer to each other's
 * gradients. The same scene drawn twice therefore has different ids.
 */
let gradients = 0
function gradient(colours: string[], from = 0, to = height) {
  const id = `g${++gradients}`
  // Stops are spread evenly: three colours give offsets 0, 0.5 and 1. At least two colours are
  // needed, because one would divide 0 by 0.
  const stops = colours
    .map((colour, index) => `<stop offset="${n(index / (colours.length - 1))}" stop-color="${colour}"/>`)
    .join('')
  return {
    fill: `url(#${id})`,
    markup: `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${n(from)}" y2="${n(to)}">${stops}</linearGradient>`,
  }
}

/**
 * The gradient's markup must be returned along with the rectangle, whose fill refers to it by id.
 * The rectangle goes 1 below the horizon, so it overlaps what begins there.
 */
export function sky(light: Light, horizon = height) {
  const {fill, markup} = gradient(light.sky, 0, horizon)
  return markup + rect(0, 0, width, horizon + 1, fill)
}

export const sun = (x: number, y: number, r: number, colour: string) =>
  circle(x, y, r * 2.6, colour, 'opacity=".12"') + circle(x, y, r * 1.7, colour, 'opacity=".2"') + circle(x, y, r, colour)

/** Draws a mountain ridge across the image: a random sum of sine waves, so that no two ridges are parallel. */
export function ridge(random: Random, top: number, rise: number, fill: string, rough = 1) {
  // Later waves are shorter and weaker. For a rise of 70 the strengths are about 70, 22.6, 13.5
  // and 9.6, so the line can leave `top` by up to about 116 in both directions, not just by
  // `rise`.
  const waves = Array.from({length: 4}, (_, octave) => ({
    length: random.between(420, 760) / (octave * 1.7 + 1),
    shift: random.between(0, 7),
    strength: rise / (octave * 2.1 + 1),
  }))
  const points = Array.from({length: 61}, (_, index) => {
    const x = index * 20
    // `rough` scales every wave but the first, so 0 leaves one smooth swell. It doesn't change how
    // many random values are drawn.
    const lift = waves.reduce(
      (sum, wave, octave) => sum + Math.sin(x / (wave.length / 6.28) + wave.shift) * wave.strength * (octave ? rough : 1),
      0,
    )
    return `${n(x)} ${n(top - lift)}`
  })
  // 61 points at steps of 20 span the full width. The shape is closed along the bottom edge, so a
  // ridge covers everything below its line.
  return path(`M0 ${height}L${points.join('L')}L${width} ${height}Z`, fill)
}

/** Water with reflections that become wider in the foreground. */
export function water(random: Random, top: number, colours: string[], glint: string, centre = 600) {
  const {fill, markup} = gradient(colours, top, height)
  const streaks = repeat(70, index => {
    // The power crowds the streaks near the far edge. Index 35 gives a depth of about 0.35 instead
    // of 0.5, with a spread of 274 and a thickness of 3.3.
    const depth = (index / 70) ** 1.5
    const y = top + 4 + depth * (height - top)
    const spread = 90 + depth * 520
    const length = random.between(12, 60) * (0.5 + depth * 2)
    const x = centre + random.between(-spread, spread)
    return rect(x - length / 2, y, length, 1.5 + depth * 5, glint, `opacity="${n(random.between(0.15, 0.6))}" rx="2"`)
  })
  return markup + rect(0, top, width, height - top, fill) + streaks
}

export const clouds = (random: Random, count: number, colour: string, low = 240) =>
  repeat(count, () => {
    const x = random.between(0, width)
    const y = random.between(40, low)
    const size = random.between(50, 120)
    // The opacity is on the group, since the five ellipses overlap and would show darker seams if
    // each were faded. At size 100 the middle one has radii 80 and 26, and the outer ones 44 and
    // 16, set 20 lower.
    return `<g opacity="${n(random.between(0.3, 0.7))}">${repeat(5, part =>
      ellipse(
        x + (part - 2) * size * 0.6,
        y + Math.abs(part - 2) * size * 0.1,
        size * (0.8 - Math.abs(part - 2) * 0.18),
        size * (0.26 - Math.abs(part - 2) * 0.05),
        colour,
      ),
    )}</g>`
  })

export const stars = (random: Random, count: number, low = 420) =>
  repeat(count, () =>
    circle(
      random.between(0, width),
      random.between(0, low),
      random.between(0.6, 2.4),
      '#fff',
      `opacity="${n(random.between(0.3, 1))}"`,
    ),
  )

export const birds = (random: Random, count: number, colour: string) =>
  repeat(count, () => {
    const x = random.between(150, 1050)
    const y = random.between(90, 280)
    const s = random.between(7, 16)
    return stroke(
      `M${n(x - s)} ${n(y - s * 0.4)}Q${n(x - s * 0.4)} ${n(y - s * 0.7)} ${n(x)} ${n(y)}Q${n(x + s * 0.4)} ${n(y - s * 0.7)} ${n(x + s)} ${n(y - s * 0.4)}`,
      colour,
      2.4,
    )
  })

/**
 * Tiers overlap: each is 0.34 of the size high but starts only 0.2 below the last. At size 100 the
 * half widths are 9, 15, 21 and 27.
 */
export const pine = (x: number, foot: number, size: number, fill: string) =>
  repeat(4, tier => {
    const top = foot - size + tier * size * 0.2
    const half = size * (0.09 + tier * 0.06)
    return path(`M${n(x)} ${n(top)}L${n(x + half)} ${n(top + size * 0.34)}L${n(x - half)} ${n(top + size * 0.34)}Z`, fill)
  }) + rect(x - size * 0.02, foot - size * 0.1, size * 0.04, size * 0.1, fill)

export function tree(random: Random, x: number, foot: number, size: number, trunk: string, leaves: string[], fruit?: string) {
  const crown = repeat(11, index => {
    const angle = (index / 11) * 6.28
    const reach = index % 2 ? 0.24 : 0.15
    return circle(
      x + Math.cos(angle) * size * reach,
      foot - size * 0.68 + Math.sin(angle) * size * reach * 0.8,
      size * random.between(0.13, 0.19),
      random.pick(leaves),
    )
  })
  // Without a fruit colour nothing is drawn from the generator here. With one, 28 more values are
  // used, which changes the shapes that follow the tree.
  const fruits = fruit
    ? repeat(14, () =>
        circle(x + random.between(-0.33, 0.33) * size, foot - size * random.between(0.5, 0.88), size * 0.02, fruit),
      )
    : ''
  return (
    path(
      `M${n(x - size * 0.035)} ${n(foot)}L${n(x - size * 0.015)} ${n(foot - size * 0.6)}L${n(x + size * 0.015)} ${n(foot - size * 0.6)}L${n(x + size * 0.035)} ${n(foot)}Z`,
      trunk,
    ) +
    crown +
    fruits
  )
}

/** A standing person, seen from a distance. */
export const figure = (x: number, foot: number, size: number, coat: string, skin = '#caa183', legs = '#2b2b33') =>
  rect(x - size * 0.09, foot - size * 0.45, size * 0.07, size * 0.45, legs) +
  rect(x + size * 0.02, foot - size * 0.45, size * 0.07, size * 0.45, legs) +
  path(
    `M${n(x - size * 0.13)} ${n(foot - size * 0.38)}L${n(x - size * 0.12)} ${n(foot - size * 0.76)}Q${n(x)} ${n(foot - size * 0.88)} ${n(x + size * 0.12)} ${n(foot - size * 0.76)}L${n(x + size * 0.13)} ${n(foot - size * 0.38)}Z`,
    coat,
  ) +
  circle(x, foot - size * 0.91, size * 0.08, skin)

/** The back wall of a room. */
export const wall = (light: Light, top = light.sky[1], bottom = light.sky[2]) => {
  // The defaults are the second and third sky colours, so a light with fewer needs both arguments.
  const {fill, markup} = gradient([top, bottom])
  return markup + rect(0, 0, 1200, 800, fill)
}
