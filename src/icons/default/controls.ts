/*
 * Draws the general controls as SVG markup. Lines are filled outlines rather than strokes, so
 * their thickness, mostly 1.5 units with round ends of radius 0.75, is part of the path and can't
 * be set separately. The first two values given to `svg` are the displayed size, and the optional
 * third is the view box; a view box larger than the displayed size shrinks the shape. `cross` and
 * `chevronRight` share their outlines with their small variants in this way.
 */
import type {IconFunction} from '#/icons/icon-function'
import {filled, svg} from '#/icons/markup'

/**
 * Drawn around the point 12, 12 for a canvas of 24 units. Both crosses use it, so an edit changes
 * the two together.
 */
const CROSS =
  'M12 10.939L6.78 5.72A0.75 0.75 0 1 0 5.72 6.78L10.939 12L5.72 17.22A0.75 0.75 0 1 0 6.78 18.28L12 13.061L17.22 18.28A0.75 0.75 0 1 0 18.28 17.22L13.061 12L18.28 6.78A0.75 0.75 0 1 0 17.22 5.72L12 10.939Z'
/**
 * Points to the right, with its tip at about x = 16, and is shared by the normal and the small
 * chevron.
 */
const CHEVRON =
  'M16.03 11.47L10.03 5.47A0.75 0.75 0 1 0 8.97 6.53L14.439 12L8.97 17.47A0.75 0.75 0 1 0 10.03 18.53L16.03 12.53A0.75 0.75 0 0 0 16.03 11.47Z'

export const cross: IconFunction = ({color}) => svg([24, 24], filled(color, CROSS))
/**
 * At the default size, 30 units are shown in 20 points, so the cross is two thirds as large as in
 * `cross`. Another `size` scales the canvas and the shape together.
 */
export const crossSmall: IconFunction = ({color, size = 20}) => svg([size, size, '0 0 30 30'], filled(color, CROSS))

export const chevronRight: IconFunction = ({color}) => svg([24, 24], filled(color, CHEVRON))
/**
 * The canvas stays 24 by 24, as for `chevronRight`, and only the shape shrinks, to 24/30 or 0.8.
 * Swapping one for the other therefore doesn't move the layout around it.
 */
export const chevronRightSmall: IconFunction = ({color}) => svg([24, 24, '0 0 30 30'], filled(color, CHEVRON))
/**
 * Not a rotated `CHEVRON`: its arms reach 7 units to either side of the tip instead of 6, so it
 * has a path of its own.
 */
export const chevronDown: IconFunction = ({color}) =>
  svg(
    [24, 24],
    filled(
      color,
      'M12 14.689L5.53 8.22A0.75 0.75 0 1 0 4.47 9.28L11.47 16.28A0.75 0.75 0 0 0 12.53 16.28L19.53 9.28A0.75 0.75 0 1 0 18.47 8.22L12 14.689Z',
    ),
  )

export const arrowRight: IconFunction = ({color}) =>
  svg(
    [12, 16],
    filled(
      color,
      'M9.03 7.47L3.53 1.97A0.75 0.75 0 1 0 2.47 3.03L7.439 8L2.47 12.97A0.75 0.75 0 1 0 3.53 14.03L9.03 8.53A0.75 0.75 0 0 0 9.03 7.47Z',
    ),
  )
/**
 * The mirror image of `arrowRight`: every x becomes 12 - x, for example 9.03 becomes 2.97, and the
 * arcs turn the other way. A change to one path has to be mirrored in the other to keep them a
 * pair.
 */
export const backButton: IconFunction = ({color}) =>
  svg(
    [12, 16],
    filled(
      color,
      'M2.97 7.47L8.47 1.97A0.75 0.75 0 1 1 9.53 3.03L4.561 8L9.53 12.97A0.75 0.75 0 1 1 8.47 14.03L2.97 8.53A0.75 0.75 0 0 1 2.97 7.47Z',
    ),
  )

/**
 * A single closed outline that runs along both sides of the tick, so moving one side alone changes
 * the line's thickness.
 */
export const checkmark: IconFunction = ({color}) =>
  svg(
    [24, 24],
    filled(
      color,
      'M9.721 16.161L5.78 12.22A0.75 0.75 0 1 0 4.72 13.28L9.22 17.78A0.75 0.75 0 0 0 10.307 17.752L19.307 7.752A0.75 0.75 0 1 0 18.193 6.748L9.721 16.161Z',
    ),
  )

/**
 * The lens is a circle of radius 7.75 around one of 6.25, which gives a ring 1.5 wide. Both
 * circles run in the same direction, so the inner one is a hole only under the even-odd fill rule.
 */
export const search: IconFunction = ({color, size = 24}) =>
  svg(
    [size, size, '0 0 24 24'],
    filled(
      color,
      'M5.019 15.982A7.75 7.75 0 1 1 16.486 15.425L21.03 19.97A0.75 0.75 0 1 1 19.97 21.03L15.425 16.486A7.75 7.75 0 0 1 5.019 15.982ZM6.08 14.921A6.25 6.25 0 1 1 10.5 16.753A6.25 6.25 0 0 1 6.08 14.921Z',
    ),
  )
/**
 * A disc with a cross cut out of it, so the background shows through the cross. The path is
 * written out instead of using `filled` because the group also needs an opacity. The disc spans 2
 * to 28 of the 30 units, which leaves a small margin at each side.
 */
export const clearSearch: IconFunction = ({color = '', size = 20}) =>
  svg(
    [size, size, '0 0 30 30'],
    `<g fill="${color}" fill-opacity="0.27843" stroke="none"><path d="M15 28A13 13 0 1 1 28 15A13 13 0 0 1 15 28ZM11.045 9.455L15 13.409L18.955 9.455A1.125 1.125 0 1 1 20.545 11.045L16.591 15L20.545 18.955A1.125 1.125 0 1 1 18.955 20.545L15 16.591L11.045 20.545A1.125 1.125 0 1 1 9.455 18.955L13.409 15L9.455 11.045A1.125 1.125 0 1 1 11.045 9.455Z"/></g>`,
  )

/**
 * A crossed-out eye, displayed while the password is masked. `isVisible` and `isVisibleOff` seem to be swapped, but keep their
 * names, because the app of a newspaper can replace icons by name.
 */
export const isVisible: IconFunction = ({color}) =>
  svg(
    [24, 24],
    filled(
      color,
      'M7.209 6.148L4.78 3.72A0.75 0.75 0 1 0 3.72 4.78L5.888 6.948Q3.445 8.664 1.84 11.644A0.75 0.75 0 0 0 1.84 12.356Q3.521 15.478 6.121 17.212Q8.804 19 12 19Q14.56 19 16.791 17.852L19.22 20.28A0.75 0.75 0 1 0 20.28 19.22L18.112 17.052Q18.136 17.035 18.158 17.019L17.08 15.941Q17.063 15.952 17.046 15.963Q17.04 15.968 17.033 15.972L14.948 13.887A3.501 3.501 0 0 0 14.978 13.839L13.864 12.725A2 2 0 0 1 13.841 12.781L11.219 10.159A2 2 0 0 1 11.275 10.136L10.161 9.022A3.501 3.501 0 0 0 10.113 9.052L8.333 7.272Q8.36 7.26 8.387 7.248L7.261 6.121Q7.235 6.135 7.209 6.148ZM6.967 8.028Q6.96 8.032 6.954 8.037Q4.812 9.464 3.358 12Q4.812 14.536 6.954 15.963Q9.258 17.5 12 17.5Q13.943 17.5 15.667 16.728L13.887 14.948A3.5 3.5 0 0 1 9.052 10.113L6.967 8.028ZM10.159 11.219A2 2 0 0 0 12.781 13.841L10.159 11.219ZM20.642 12Q19.624 13.776 18.269 15.008L19.331 16.07Q20.974 14.558 22.16 12.356A0.75 0.75 0 0 0 22.16 11.644Q20.479 8.522 17.879 6.788Q15.196 5 12 5Q10.309 5 8.761 5.501L9.982 6.721Q10.96 6.5 12 6.5Q14.742 6.5 17.046 8.037Q19.188 9.464 20.642 12ZM11.768 8.508L15.492 12.232A3.5 3.5 0 0 0 11.768 8.508Z',
    ),
  )
/** An open eye, displayed while the password is readable. For the name, see `isVisible`. */
export const isVisibleOff: IconFunction = ({color}) =>
  svg(
    [24, 24],
    filled(
      color,
      'M1.84 11.644Q3.521 8.522 6.121 6.788Q8.804 5 12 5Q15.196 5 17.879 6.788Q20.479 8.522 22.16 11.644A0.75 0.75 0 0 1 22.16 12.356Q20.479 15.478 17.879 17.212Q15.196 19 12 19Q8.804 19 6.121 17.212Q3.521 15.478 1.84 12.356A0.75 0.75 0 0 1 1.84 11.644ZM6.954 15.963Q4.812 14.536 3.358 12Q4.812 9.464 6.954 8.037Q9.258 6.5 12 6.5Q14.742 6.5 17.046 8.037Q19.188 9.464 20.642 12Q19.188 14.536 17.046 15.963Q14.742 17.5 12 17.5Q9.258 17.5 6.954 15.963ZM12 15.25A3.25 3.25 0 1 1 14.298 14.298A3.25 3.25 0 0 1 12 15.25ZM11 12A1 1 0 1 0 12 11A1 1 0 0 0 11 12Z',
    ),
  )

/**
 * A rounded frame with an arrow inside. The frame's edges lie at 0.25 and 1.75, and its corner
 * radii are 3.25 and 1.75; both pairs differ by 1.5, which keeps the border equally thick around
 * the corners.
 */
export const externalLink: IconFunction = ({color}) =>
  svg(
    [24, 24],
    filled(
      color,
      'M12.5 0.25H3.5A3.25 3.25 0 0 0 0.25 3.5V12.5A3.25 3.25 0 0 0 3.5 15.75H12.5A3.25 3.25 0 0 0 15.75 12.5V3.5A3.25 3.25 0 0 0 12.5 0.25ZM12.5 1.75H3.5A1.75 1.75 0 0 0 1.75 3.5V12.5A1.75 1.75 0 0 0 3.5 14.25H12.5A1.75 1.75 0 0 0 14.25 12.5V3.5A1.75 1.75 0 0 0 12.5 1.75ZM4.72 10.22L8.939 6H6.25A0.75 0.75 0 1 1 6.25 4.5H10.749A0.75 0.75 0 0 1 11.5 5.25V9.75A0.75 0.75 0 1 1 10 9.75V7.061L5.78 11.28A0.75 0.75 0 1 1 4.72 10.22Z',
    ),
  )

/** A thin arrow in the top left of its canvas, always black. */
export const urlNavigation: IconFunction = () =>
  svg([52, 52], '<path d="M16.5 4L24 11.5L16.5 19L15.8 18.3L22.1 12H0V11H22.1L15.8 4.7Z"/>')
