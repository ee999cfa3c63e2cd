interface Navigator {
  navigate: (routeName: string, params?: object) => void
  /** Replaces the whole history by this one route. */
  resetStackAndNavigate: (routeName: string, params?: object) => void
}

let navigator: Navigator | undefined
const waiting: ((ready: Navigator) => void)[] = []

const whenReady = (request: (ready: Navigator) => void) => void (navigator ? request(navigator) : waiting.push(request))

/** The application's navigator takes over here, with what was asked before it existed. */
export function registerNavigator(ready: Navigator) {
  navigator = ready
  for (const request of waiting.splice(0)) request(ready)
}

export const navigate: Navigator['navigate'] = (...route) => whenReady(ready => ready.navigate(...route))
export const resetStackAndNavigate: Navigator['resetStackAndNavigate'] = (...route) =>
  whenReady(ready => ready.resetStackAndNavigate(...route))
