import type {System, Window} from './host'

/** Up to Android 14 an app's window can end above the system bars. Since Android 15 it always extends behind them. */
export const androids = {android14: {version: 14, apiLevel: 34}, android15: {version: 15, apiLevel: 35}}
export type AndroidName = keyof typeof androids
export const androidNames = Object.keys(androids) as AndroidName[]

const none = {top: 0, bottom: 0, left: 0, right: 0}

/** Window sizes of common devices, with the areas covered by system bars. */
const windows = {
  android: {
    phone: {width: 1080 / 2.625, height: 2400 / 2.625, scale: 2.625, insets: {...none, top: 24, bottom: 48}},
    small: {width: 360, height: 592, scale: 2, insets: {...none, top: 24, bottom: 48}},
    tablet: {width: 800, height: 1280, scale: 2, insets: {...none, top: 24, bottom: 48}},
    wide: {width: 1280, height: 800, scale: 2, insets: {...none, top: 24, bottom: 48}},
    /** The upper half of the screen, as in split-screen mode. */
    low: {width: 1080 / 2.625, height: 1155 / 2.625, scale: 2.625, insets: {...none, top: 24}},
  },
  ios: {
    phone: {width: 393, height: 852, scale: 3, insets: {...none, top: 59, bottom: 34}},
    small: {width: 320, height: 568, scale: 2, insets: {...none, top: 20}},
    tablet: {width: 834, height: 1194, scale: 2, insets: {...none, top: 24, bottom: 20}},
    wide: {width: 1194, height: 834, scale: 2, insets: {...none, top: 24, bottom: 20}},
    /** The smallest window height on a tablet. */
    low: {width: 700, height: 400, scale: 2, insets: {...none, top: 24, bottom: 20}},
  },
} satisfies Record<System, Record<string, Omit<Window, 'fontScale' | 'hasSheets'>>>

export type WindowName = keyof (typeof windows)[System]
export const windowNames = Object.keys(windows.ios) as WindowName[]

export const windowOf = (system: System, name: WindowName = 'phone', fontScale = 1): Window => ({
  ...windows[system][name],
  fontScale,
  hasSheets: system === 'ios',
})
