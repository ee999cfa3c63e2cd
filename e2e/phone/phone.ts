import {setTimeout as wait} from 'node:timers/promises'

import type {Found, ViewNode} from './device/views'
import {findFaults} from './faults/find-faults'
import {canTouch} from './faults/finger'
import {lookAt} from './faults/sight'
import type {Storage, System} from './host'
import {isShown} from './layout/is-shown'
import {isModal} from './layout/lay-out'
import {createCamera} from './picture/camera'
import {createLauncher, type Model, type Process} from './start-phone'
import {windowOf} from './windows'

/** All phones of a test share one thread: what counts is how often they had their turn, not the clock. */
const PATIENCE = {looks: 500, every: 30}

const describe = (text: string | RegExp) => (text instanceof RegExp ? text : `"${text}"`)
const fits = (text: string | RegExp, value: unknown) =>
  typeof value === 'string' && (text instanceof RegExp ? text.test(value) : text === value)

/** A phone with the application on it, for tests: taps and looks by the words that a reader sees or hears. */
export const createPhone = (system: System, folder: string, url: string, model: Model = {}) => {
  const launch = createLauncher(system, folder, url, model)
  const window = windowOf(system, model.window, model.fontScale)
  const storage: Storage = {
    home: '/data/user/0/app',
    files: new Map(),
    times: new WeakMap(),
    keys: new Map(),
    secrets: new Map(),
  }
  const photograph = createCamera(system, folder, storage, model)
  const requests: string[] = []
  let isOnline = true
  let running: Process

  let runs = 0
  /** No path of the run before leads anywhere. */
  const moveHome = () => {
    const home = `/var/mobile/Containers/Data/Application/${++runs}`
    storage.files = new Map([...storage.files].map(([path, content]) => [path.replace(storage.home, home), content]))
    storage.home = home
  }

  const start = (isSeen = true) => {
    if (system === 'ios') moveHome()
    running = launch({storage, requests, isOnline: () => isOnline, isSeen})
    // An iPhone draws the application also where nobody looks.
    if (isSeen || system === 'ios') running.hand.draw()
  }
  start()

  const nameOf = (node: ViewNode) => node.props.accessibilityLabel ?? running.hand.textOf(node)
  const isControl = ({kind, props}: ViewNode) => kind !== 'RCTText' && (props.accessible === true || !!props.accessibilityLabel)
  const isText = ({kind}: ViewNode) => kind === 'RCTText'
  const isInWindow = ({parents}: Found) =>
    parents.every(node => !isModal(node) || isShown(node, {...node.props, ...running.hand.looks.animated(node.tag)}))
  /** The innermost and last drawn one; a bare text only where nothing else is called so. */
  const look = (text: string | RegExp, isMeant: (found: Found) => boolean = () => true) =>
    (running.hand.startPicture.isShown ? [] : [isControl, isText])
      .map(isSuch =>
        running.hand
          .findAll(node => isSuch(node) && fits(text, nameOf(node)))
          .filter(isInWindow)
          .findLast(isMeant),
      )
      .find(found => !!found)

  const buttons = () => Object.entries(running.hand.dialogs[0]?.buttons ?? {})
  const names = () => [
    ...running.hand.dialogs.slice(0, 1).map(({text}) => text),
    ...buttons().map(([name]) => name),
    ...running.hand.findAll(isControl).map(({node}) => nameOf(node)),
  ]

  const until = async <Result>(what: string, find: () => Result | undefined | false): Promise<Result> => {
    for (let looks = 0; looks < PATIENCE.looks; looks++, await wait(PATIENCE.every)) {
      const found = find()
      if (found) return found
    }
    throw new Error(
      [`The phone never showed ${what}, but: ${names().join(' | ').slice(0, 1500)}`, ...running.problems].join('\n'),
    )
  }

  /** Of the system's dialog in front. */
  const findButton = (text: string | RegExp) => {
    const [, press] = buttons().find(([name]) => fits(text, name)) ?? []
    return press ? {press} : undefined
  }

  const isInReach = ({node}: Found) => canTouch(node, lookAt(running.hand, window))

  const find = (text: string | RegExp) => until(String(describe(text)), () => look(text))

  const findPage = () => until('a hosted page', () => running.hand.findAll(({kind}) => kind === 'RNCWebView').at(-1))

  /** Whether a view has been moved to where the reader looks. */
  const isInView = ({parents}: Found) => {
    const shifts = parents.flatMap(({tag, props}) => {
      const {transform = []} = {...props, ...running.hand.animated.get(tag)} as {transform?: {translateX?: number}[]}
      return transform.map(({translateX = 0}) => translateX)
    })
    return Math.abs(shifts.reduce((sum, shift) => sum + shift, 0)) < 1
  }
  /** The publisher's files end with the page's number. */
  const hasPrint = ({node}: Found, page: number) =>
    running.hand
      .findAll(({props}) => props.testID === 'Page-print', [node])
      .some(print => running.hand.findPdf(print.node)?.endsWith(`${String(page).padStart(2, '0')}.pdf`))

  const scrollers = () =>
    running.hand
      .findAll(({kind}) => kind.endsWith('ScrollView'))
      .filter(isInReach)
      .filter(({node}) => {
        const [view, content] = [node, node.children.at(-1)].map(each => running.hand.places().get(each?.tag ?? 0)?.height ?? 0)
        return content! > view! && view! > window.height / 4
      })

  return {
    see: async (text: string | RegExp) => void (await until(String(describe(text)), () => findButton(text) ?? look(text))),
    /** What the system's dialog in front says. */
    dialog: () => running.hand.dialogs[0]?.text,
    seeNoMore: (text: string | RegExp) => until(`itself without ${describe(text)}`, () => !look(text)),
    /** Of all controls; before them the text of the system's dialog in front. */
    names,
    tap: async (text: string | RegExp) => {
      const target = await until(`${describe(text)} in reach`, () => findButton(text) ?? look(text, isInReach))
      if ('node' in target) await running.hand.press(target.node)
      else target.press()
    },
    /** A hosted page on the screen speaks to the application. */
    post: async (type: string, payload: object) => {
      const {node} = await findPage()
      running.hand.post(node, {id: type, timestamp: Date.now(), version: '1.0', type, payload})
    },
    /** A link leads from a hosted page to another one, which is told something that fits. */
    followLink: async (url: string, told: RegExp) => {
      const scripts: string[] = []
      running.hand.drawnPages.run = (_page, script) => void scripts.push(script)
      running.hand.turn((await findPage()).node, url)
      await until(`a word to the page that fits ${told}`, () => scripts.some(script => told.test(script)))
    },
    /** A finger's way across the view, in points to the right. */
    swipe: async (text: string | RegExp, distance: number) => {
      const found = await find(text)
      if (found.node.kind.endsWith('ScrollView')) return running.hand.scroll(found.node, {x: -distance})
      const step = (part: number) => ({translationX: distance * part, translationY: 0, velocityX: distance * 5, velocityY: 0})
      running.hand.gesture('PanGestureHandler', found, [0.1, 0.5, 1].map(step))
    },
    /** Who hears the screen chooses from what can be done with a view. */
    choose: (text: string | RegExp, action: string) =>
      until(`"${action}" to choose`, () => {
        const found = look(text)
        return found && running.hand.choose(found.node, action)
      }),
    /** Who hears the screen goes on to the next page of a row. */
    turnByEar: async (text: string) => {
      // A heading may call itself the same before the row is there.
      const isRow = ({kind, props}: ViewNode) => kind.endsWith('ScrollView') && props.accessibilityLabel === text
      running.hand.scrollByEar((await until(`the row "${text}"`, () => running.hand.findAll(isRow).at(-1))).node)
    },
    /** Two fingers that move apart, or together, around a place within a view. */
    pinch: async (text: string | RegExp, scale: number, focalX = 100, focalY = 100) => {
      const step = (part: number) => ({scale: scale ** part, velocity: 1, focalX, focalY})
      running.hand.gesture('PinchGestureHandler', await find(text), [0, 0.5, 1].map(step))
    },
    /** Writes into the field of this name, or into the one that was drawn last, and sends it off. */
    type: async (text: string, field: string | RegExp = /^/) => {
      const isField = (node: ViewNode) => node.kind.includes('TextInput') && fits(field, node.props.accessibilityLabel ?? '')
      const {node} = await until('a field', () => running.hand.findAll(isField).at(-1))
      await running.hand.type(node, text)
    },
    /** Moves the list in front by so many points. */
    scroll: async (y: number) => running.hand.scroll((await until('a list', () => scrollers().at(-1))).node, {y}),
    /** What a reader couldn't see, read or press on this screen. */
    faults: () => {
      const {hand, faults} = running
      return [...faults, ...findFaults(lookAt(hand, window))]
    },
    /** Draws the screen as it is now into a PNG file. */
    takePicture: (file: string) => photograph(running, file),
    /** A finger's tap at a place within a view that knows gestures. */
    touch: async (text: string | RegExp, x: number, y: number, taps = 1) =>
      running.hand.gesture('TapGestureHandler', await find(text), [{x, y}], taps),
    /** The edition's page lies before the reader, drawn from its PDF. */
    seePage: (page: number) =>
      until(`page ${page}`, () =>
        running.hand.findAll(({props}) => props.testID === `Page-${page}`).find(each => isInView(each) && hasPrint(each, page)),
      ),
    /** The publisher speaks up; the reader taps what the phone shows of it. */
    tapNotification: (data: object) => running.hand.tapNotification(data),
    deliverSilently: (data: object) => running.hand.deliverSilently(data),
    /** The application has asked for an address that ends like this, and was answered. */
    waitForRequest: (address: RegExp) => until(`a request for ${address}`, () => requests.some(each => address.test(each))),
    /** Somebody calls: until the reader hangs up, nothing plays. */
    ring: () => running.hand.calls.ring(),
    hangUp: () => running.hand.calls.hangUp(),
    /** The recording that plays is no longer there. */
    loseTrack: () => running.hand.loseTrack(),
    loseHeadset: () => running.hand.loseHeadset(),
    hearNothing: () => until('silence', () => !running.hand.isSounding()),
    /** The other things on the phone leave no room. */
    setFull: (isSo: boolean) => void (storage.isFull = isSo),
    lock: () => void (storage.isLockedAtStart = true),
    setOnline: (isSo: boolean) => {
      isOnline = isSo
      running.hand.tellConnection()
    },
    /** The reader turns to something else; the application goes on, as far as the system lets it. */
    leave: () => running.hand.leave(),
    /** The reader opens the application while it runs, though the system may have started it. */
    comeBack: () => {
      if (system === 'android' && !running.hand.screen.shown.length) running.hand.draw()
      running.hand.comeBack()
    },
    /** Ends the application and opens it again, with no more than it has stored; the system may do so without a screen. */
    restart: (isSeen = true) => {
      running.end()
      start(isSeen)
    },
    /** Since the start: what tells how fast the application would be on a phone, however fast this machine is. */
    costs: () => running.hand.getCosts(),
    /** Crashes and errors since the start. */
    problems: () => running.problems,
    end: () => running.end(),
  }
}
