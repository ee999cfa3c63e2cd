import {FileLog} from '#/core/file-log/file-log'
import {getCurrentRouteName} from '#/core/navigation/current-route'
import {showAlert} from '#/platform/alert'
import {crashReporting} from '#/platform/crash-reporting'

export enum ECrashlyticsAttribute {
  remoteConfigVersion = 'remoteConfigVersion',
  brandproduct = 'brandproduct',
}

interface ConsentManager {
  getPermissionForVendor: (vendor: never) => Promise<boolean>
}

const OWN_VENDOR = 'FIREBASE_CRASHLYTICS' as never

/** Wrapper for the crash reporting service. Its methods don't throw. */
export const CrashlyticsManager = {
  /** Turns crash reporting on or off, depending on the user's consent. */
  async onCmpChanged(consent: ConsentManager) {
    const isAllowed = await consent.getPermissionForVendor(OWN_VENDOR).catch(() => false)
    const line = `CMP - Firebase Crashlytics: ${isAllowed ? 'enabled' : 'disabled'}`
    FileLog.info(line)
    CrashlyticsManager.log(line)
    catchErrors(() => crashReporting.setCollectionEnabled(isAllowed))
  },
  setUserId: (id: string) => catchErrors(() => crashReporting.setUserId(id)),
  setAttributes: (attributes: Partial<Record<ECrashlyticsAttribute, string>>) =>
    catchErrors(() => crashReporting.setAttributes(attributes)),
  log: (line: string) => catchErrors(() => crashReporting.log(line)),
  recordError: (error: unknown) => catchErrors(() => crashReporting.recordError(error)),
  /** Crashes the app on purpose, to test crash reporting. */
  crash: () => crashReporting.crash(),
}

const isCrashlyticsCollectionEnabled = () => crashReporting.isCollectionEnabled()

/** Reports uncaught errors to the crash reporting service. */
export function JSExceptionHandler(error?: unknown) {
  if (!error) return
  catchErrors(() => crashReporting.log(`Current route: ${getCurrentRouteName()}`))
  CrashlyticsManager.recordError(error)
}

/** Lets developers crash the app, to test crash reporting. */
function offerTestCrash() {
  const isEnabled = String(isCrashlyticsCollectionEnabled())
  const crash = () => {
    // "DedozIzUde™" is the label of this test in the developer settings.
    CrashlyticsManager.log('Brought to you by DedozIzUde™')
    CrashlyticsManager.log(`Crashlytics permissions: ${isEnabled}`)
    CrashlyticsManager.crash()
  }
  showAlert({
    title: 'crashlytics collection enabled',
    message: isEnabled,
    cancelable: true,
    buttons: [{text: 'Crash(lytics)', onPress: crash}, {text: 'cancel'}],
  })
}

export {offerTestCrash as dedozIzUde}

function catchErrors(report: () => void) {
  try {
    report()
  } catch (error) {
    FileLog.warning('Crash reporting failed', undefined, error)
  }
}
