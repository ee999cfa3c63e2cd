import {expect, test} from 'vitest'

import {ViewNode} from '../device/views'
import type {ViewChanges} from '../host'
import {createFonts} from '../layout/fonts'
import {createLayout} from '../layout/lay-out'
import {windowOf} from '../windows'
import {findFaults} from './find-faults'

let lastTag = 0
const view = (kind: string, props: object, ...children: ViewNode[]) => new ViewNode(++lastTag, kind, {...props}, {}, children)
const written = (text: string) => view('RCTRawText', {text})
const text = (props: object = {}) => view('RCTText', props, written('Read on'))
const button = (props: object = {}) => view('RCTView', {accessible: true, onResponderRelease: true, ...props}, text())
const icon = {accessible: true, onResponderRelease: true, width: 40, height: 40}

const below = {top: 100}
const cover = {position: 'absolute', top: 0, left: 0, right: 0, bottom: 0}

/** A list of ten buttons with this bottom padding, partly covered by a player. */
const listWith = (paddingBottom: number) =>
  view(
    'RCTView',
    {flex: 1, paddingTop: 100},
    view(
      'RCTScrollView',
      {flex: 1, overflow: 'scroll'},
      view('RCTScrollContentView', {paddingBottom}, ...Array.from({length: 10}, () => button({height: 100}))),
    ),
    view('RCTView', {position: 'absolute', bottom: 0, left: 0, right: 0, height: 120}),
  )

const findIn = (...views: ViewNode[]) => {
  const faults: string[] = []
  const complain = (fault: string) => void faults.push(fault)
  const window = windowOf('ios')
  const viewChanges: ViewChanges = {animated: () => ({}), scrolled: () => ({x: 0, y: 0})}
  const fonts = createFonts('ios', {android: {fonts: []}, ios: {fonts: []}}, complain)
  const boxes = createLayout(window, fonts, complain).layOut(views, viewChanges)
  return [...faults, ...findFaults({views, window, boxes, viewChanges})]
}

test.each([
  ['a plain screen', view('RCTView', below, text(), button())],
  ['a list with space for the player below its last row', listWith(120)],
])('the screen check accepts %s', (_, sound) => expect(findIn(sound)).toEqual([]))

test.each([
  ['an image without a size', view('RCTImageView', below), /^No size: RCTImageView/],
  ['text outside of <Text>', view('RCTView', below, written('Stray')), /^Text outside <Text>: "Stray"/],
  ['a title under the status bar', text(), /^Under the system's bars: RCTText/],
  ['a button under the status bar', view('RCTView', icon), /^Under the system's bars: RCTView/],
  ['a button covered by another view', view('RCTView', {flex: 1}, button(below), view('RCTView', cover)), /^Covered: RCTView/],
  ['the last row of a list covered by the player', listWith(0), /^Covered: RCTView/],
  ['a style value that only browsers support', view('RCTView', {height: '100vh'}), /^Unsupported style height: "100vh"/],
  ['a font that is not included in the build', text({...below, fontFamily: 'Cambria'}), /^The phone has no font "Cambria"/],
])('the screen check reports %s', (_, planted, fault) => expect(findIn(planted)).toEqual([expect.stringMatching(fault)]))
