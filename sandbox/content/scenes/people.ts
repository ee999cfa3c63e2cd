/*
 * Draws a head-and-shoulders portrait as a string of SVG shapes, with skin, hair, coat, glasses
 * and mouth varied by the random source. One factory takes the hair length and greyness and
 * returns the scene function, and the calls at the end bind those two flags for export. Shapes are
 * joined from back to front, so a later shape covers an earlier one.
 */
import * as d from './drawing'
import type {Scene} from './lights'

const portrait =
  (long: boolean, grey = false): Scene =>
  (random, light) => {
    // The order of draws on `random` decides the picture: a new draw placed before or between
    // these changes the later choices for the same seed.
    const skin = random.pick(['#e6bc98', '#c99470', '#8d5a3c', '#f0cdb0', '#6f4630', '#d8a67f'])
    const hair = random.pick(grey ? ['#b9b4aa', '#d5d1c8'] : ['#2a211d', '#5b3a24', '#8c8880', '#c8c3b8', '#a5622f', '#151312'])
    const coat = random.pick([light.accent, light.land[3], '#3f5f66', '#5b4a6b', '#8a6a3a'])
    const glasses = random.next() > 0.55
    // Long hair has two parts: a mass behind the neck and face, and a front piece after the face.
    // Short hair has just the front piece.
    return (
      d.wall(light) +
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

export const woman = portrait(true)
export const man = portrait(false)
export const grandmother = portrait(true, true)
