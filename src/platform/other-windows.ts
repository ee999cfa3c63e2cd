import type {OtherWindows} from './other-windows.types'

export const otherWindows: OtherWindows = {
  mayExist: false,
  areOpen: async () => false,
  keepOut: (_name, work) => work(),
  tell: () => undefined,
  onTold: () => () => undefined,
}
