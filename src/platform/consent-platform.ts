import {showAlert} from './alert'
import {buildSettings} from './build-settings'
import {keyValueStore} from './key-value-store'
import {recordedCalls} from './recorded-calls'

type VendorGrant = {granted: boolean; purposeGrants: Record<string, boolean>}

export type ConsentUserData = {gdpr?: {vendorGrants: Record<string, VendorGrant>}}

type ConsentPlatform = {
  build: (accountId: number, propertyId: number, propertyName: string, campaigns: {gdpr: object}) => void
  /** Sets the error handler, and replaces the previous one. */
  onError: (handler: (error: unknown) => void) => void
  /**
   * Sets the handler that is called when the user has closed a message or the privacy manager, or when no message is needed.
   * Replaces the previous handler.
   */
  onFinished: (handler: () => void) => void
  /** Shows the consent dialog only if the user has not chosen yet. */
  loadMessage: (options?: {authId?: string}) => void
  loadGDPRPrivacyManager: (id: string) => void
  getUserData: () => Promise<ConsentUserData>
  clearLocalData: () => void
}

const STORED_KEY = 'consent-platform'
const VENDORS = ['1', '2', '3', '4', '5', '6', '7', '8'].map(vendorNumber => vendorNumber.padStart(24, '0'))
const PURPOSES = ['1', '3', '4', '5', '6']

let handleError: (error: unknown) => void = () => undefined
let handleFinished: () => void = () => undefined

/** Set `failNext` to make the next call fail, as if the connection were lost. */
export const consentFaults = {failNext: false}

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('consent platform', operation, ...values)

const createUserData = (granted: boolean): ConsentUserData => {
  const grant = {granted, purposeGrants: Object.fromEntries(PURPOSES.map(purpose => [purpose, granted]))}
  return {gdpr: {vendorGrants: Object.fromEntries(VENDORS.map(vendor => [vendor, grant]))}}
}

const saveChoice = async (granted: boolean) => {
  record('choose', granted)
  await keyValueStore.setItem(STORED_KEY, JSON.stringify(createUserData(granted)))
  handleFinished()
}

const showConsentDialog = () =>
  showAlert({
    title: 'Your privacy',
    message: `May ${buildSettings.APP_NAME} and its partners use data from this device to measure how the app is used and to choose advertisements?`,
    buttons: [
      {text: 'Reject all', onPress: () => void saveChoice(/* granted */ false).catch(handleError)},
      {text: 'Accept all', onPress: () => void saveChoice(/* granted */ true).catch(handleError)},
    ],
  })

/** Runs an operation in the background. Errors are passed to the error handler. Tests can make the next operation fail. */
const callPlatform = (operation: () => Promise<void> | void) => {
  const shouldFail = consentFaults.failNext
  consentFaults.failNext = false
  void (async () => {
    if (shouldFail) throw new Error('The consent platform could not be reached')
    await operation()
  })().catch(error => handleError(error))
}

/** Mock that asks a single question for all vendors and persists the answer. */
export const consentPlatform: ConsentPlatform = {
  build: (...values) => record('build', ...values),
  onError: handler => void (handleError = handler),
  onFinished: handler => void (handleFinished = handler),
  loadMessage: options =>
    callPlatform(async () => {
      record('loadMessage', options)
      if (await keyValueStore.getItem(STORED_KEY)) handleFinished()
      else showConsentDialog()
    }),
  loadGDPRPrivacyManager: id =>
    callPlatform(() => {
      record('loadGDPRPrivacyManager', id)
      showConsentDialog()
    }),
  getUserData: async () => JSON.parse((await keyValueStore.getItem(STORED_KEY)) ?? '{}'),
  clearLocalData: () => {
    record('clearLocalData')
    void keyValueStore.removeItem(STORED_KEY).catch(handleError)
  },
}
