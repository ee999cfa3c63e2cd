/*
 * Draws two sports scenes as SVG markup, a ball game in front of a crowd and a group of cyclists
 * on a road. Each scene has a helper that builds one athlete from a ground position and a size,
 * with the body's measurements as fractions of that size. The scene then places several athletes
 * over a background painted from back to front. Randomness affects the surroundings, while the
 * athletes' positions are fixed.
 */
import * as d from './drawing'
import type {Scene} from './lights'

export const match: Scene = (random, light) => {
  // The dots stay within 81 and 339 vertically, including their radius of 9. That keeps them
  // inside the stand, which spans 70 to 350.
  const crowd = d.repeat(520, () =>
    d.circle(
      random.between(0, 1200),
      random.between(90, 330),
      9,
      random.pick([light.accent, light.pale, light.land[2], light.land[1], '#d9a23a', '#caa183']),
    ),
  )
  // `foot` is the ground line and heights are measured upwards from it. For `size` 250 the head's
  // centre is 240 above the ground and its top 260. `lean` rotates the group around the point on
  // the ground, so a tilted player doesn't leave that spot. Limbs come first because shirt and
  // shorts cover the points where they join the body.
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
  // The barrier from 340 to 380 covers the stand's lower edge. Eight strips of grass, each 54
  // high, reach 380 + 432 = 812, just past the bottom of the picture.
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

export const cycling: Scene = (random, light) => {
  // As in `match`, sizes are fractions of `size` measured from the ground. The frame is one stroke
  // with two subpaths, and its ends must match the wheel centres at `x` ± 0.3 and 0.2 above
  // `foot`.
  const rider = (x: number, foot: number, size: number, shirt: string) => {
    // The radius equals the height of the centre above `foot`, so the wheel touches the ground at
    // any size. For `size` 260 both are 52.
    const wheel = (at: number) =>
      `<circle cx="${d.n(at)}" cy="${d.n(foot - size * 0.2)}" r="${d.n(size * 0.2)}" fill="none" stroke="#1f1f25" stroke-width="${d.n(size * 0.022)}"/>`
    // The order gives the overlap: bicycle, leg, torso, arm, head and helmet. The helmet's arc
    // starts 0.1 to the left of the head's centre and is 0.2 wide, which keeps it centred on the
    // head.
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
  // Riders further right are higher and smaller, following the road as it rises. The last one
  // stands at 730 - 28 = 702 with size 260 - 40 = 220. Positions and shirt colours are matched by
  // index, so a further rider needs an entry in both lists.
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
