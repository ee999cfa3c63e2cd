import {expect, test} from 'vitest'

import {ViewNode} from '../device/views'
import type {Looks} from '../host'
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

/** A list of ten buttons with this bottom padding, under a player. */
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
  const looks: Looks = {animated: () => ({}), scrolled: () => ({x: 0, y: 0})}
  const fonts = createFonts('ios', {android: {fonts: []}, ios: {fonts: []}}, complain)
  const boxes = createLayout(window, fonts, complain).layOut(views, looks)
  return [...faults, ...findFaults({views, window, boxes, looks})]
}

test.each([
  ['a plain screen', view('RCTView', below, text(), button())],
  ['a list whose end comes out from under the player', listWith(120)],
])('%s is as it should be', (_, sound) => expect(findIn(sound)).toEqual([]))

test.each([
  ['a picture without a size', view('RCTImageView', below), /^No size: RCTImageView/],
  ['a text outside of <Text>', view('RCTView', below, written('Stray')), /^Text outside <Text>: "Stray"/],
  ['a title under the clock', text(), /^Under the system's bars: RCTText/],
  ['a button under the clock', view('RCTView', icon), /^Under the system's bars: RCTView/],
  [
    'a button under something else',
    view('RCTView', {flex: 1}, button(below), view('RCTView', cover)),
    /^A finger doesn't reach RCTView/,
  ],
  ['the last row of a list under a player', listWith(0), /^A finger doesn't reach RCTView/],
  ["a browser's style", view('RCTView', {height: '100vh'}), /^A phone ignores height: "100vh"/],
  ['a font that was left out', text({...below, fontFamily: 'Cambria'}), /^The phone has no font "Cambria"/],
])('%s is found', (_, planted, fault) => expect(findIn(planted)).toEqual([expect.stringMatching(fault)]))
