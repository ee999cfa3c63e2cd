import {comeBack, leave} from './app-state'
import {callable} from './environment'
import {animationModules, gesture} from './animations'
import {calls, isSounding, loseHeadset, loseTrack} from './audio'
import {getFilesRun} from './bundle'
import {getCallsInRow, inTime} from './calls'
import {tellConnection} from './connection'
import {dialogs} from './dialogs'
import {expo} from './expo'
import {host} from './host'
import {unlock} from './lock'
import {deliverSilently, tapNotification} from './notifications'
import {drawnPages, post, turn} from './pages'
import {drawnFiles} from './own-modules'
import {reactNativeModules} from './react-native'
import {animated, looks, places, scroll, scrollByEar} from './places'
import {addressOf, fabric} from './screen'
import {startPicture} from './start-picture'
import {choose, press, type} from './touch'
import {findAll, screen, textOf, type ViewNode} from './views'

const modules: Record<string, object> = {...reactNativeModules, ...animationModules}
const getModule = (name: string) => (modules[name] ? inTime(modules[name]) : null)

const draw = () => {
  // If the app is visible, the phone has been unlocked.
  if (host.isSeen) unlock()
  callable.AppRegistry!().runApplication!('main', {rootTag: 1, initialProps: {}, fabric: true, concurrentRoot: true})
}

/** The functions that tests can call on the phone. */
const hand = {
  draw,
  ...{leave, comeBack},
  ...{screen, findAll, textOf, places, looks, animated, dialogs, startPicture},
  ...{press, gesture, scroll, type, post, turn, drawnPages},
  ...{choose, scrollByEar},
  /** The PDF from which the app has drawn an image. */
  findPdf: (picture: ViewNode) => drawnFiles.get(addressOf(picture) ?? ''),
  ...{deliverSilently, tapNotification, tellConnection},
  getCosts: () => ({callsInRow: getCallsInRow(), filesRun: getFilesRun(), commits: screen.commits}),
  ...{calls, isSounding, loseHeadset, loseTrack},
}
export type Hand = typeof hand

Object.assign(globalThis, {
  expo: {...expo, modules: Object.fromEntries(Object.entries(expo.modules).map(([name, module]) => [name, inTime(module)]))},
  hand,
  __turboModuleProxy: getModule,
  nativeModuleProxy: new Proxy({}, {get: (_, name) => getModule(String(name))}),
  nativeFabricUIManager: fabric,
})
