import type {OtherWindows} from './other-windows.types'

export const otherWindows: OtherWindows = {
  mayExist: false,
  areOpen: async () => false,
  keepOut: (_name, work) => work(),
  hold: (_name, work) => work(),
  withUnheld: (names, work) => work(names),
  tell: () => undefined,
  onTold: () => () => undefined,
}
