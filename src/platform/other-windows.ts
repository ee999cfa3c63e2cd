import type {OtherWindows} from './other-windows.types'

export const otherWindows: OtherWindows = {
  mayExist: false,
  keepOut: (_name, work) => work(),
  tell: () => undefined,
  onTold: () => () => undefined,
}
