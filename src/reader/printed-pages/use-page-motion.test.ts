import {expect, it, vi} from 'vitest'

import {usePageMotion as createPageMotion} from './use-page-motion'

/** Replaces all animations. Animated values keep their old value, as in the first frame of an animation. */
const ANIMATION = vi.hoisted(() => Symbol('animation'))
vi.mock('react-native-reanimated', () => ({
  useSharedValue: (value: unknown) => ({get: () => value, set: (next: unknown) => next !== ANIMATION && (value = next)}),
  withTiming: () => ANIMATION,
  cancelAnimation: () => undefined,
  Easing: {out: () => undefined},
}))
vi.mock('react-native-worklets', () => ({
  scheduleOnRN: (work: (...given: unknown[]) => void, ...given: unknown[]) => work(...given),
}))

const setUp = () => {
  const onSettled = vi.fn()
  const view = {width: 400, height: 600}
  const layout = {view, content: {x: 0, y: 0, ...view}, pageWidth: 400, lastSpread: 9}
  const {commands, values} = createPageMotion(5, layout, {onSettled, onLongTurn: () => undefined})
  return {commands, values, onSettled}
}

it('turns the page if a swipe starts upwards, but not if the finger moves up and down', () => {
  const swipe = setUp()
  swipe.commands.dragStart(-5, -20)
  for (const [dx, dy] of [
    [-30, -10],
    [-100, 0],
  ] as const)
    swipe.commands.drag(dx, dy)
  expect(swipe.values.spreadPosition.get()).toBe(5.25)

  const scroll = setUp()
  scroll.commands.dragStart(-5, -20)
  for (const [dx, dy] of [
    [-10, -80],
    [-10, 100],
    [-10, -100],
  ] as const)
    scroll.commands.drag(dx, dy)
  expect(scroll.values.spreadPosition.get()).toBe(5)
})

it('reports the whole page if a finger stops it on its way back from a pinch', () => {
  const {commands, onSettled} = setUp()
  commands.pinchStart()
  commands.pinch(0.5, 200, 300)
  commands.pinchEnd(200, 300)
  commands.dragStart(0, -20)
  commands.dragEnd(0, 0)
  expect(onSettled).toHaveBeenCalledWith({spread: 5, zoom: {scale: 1, x: 0, y: 0}})
})
