import {EAnalyticsEvent} from '#/core/events/event-names'
import {type ReportedEvent, receiveEvents} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AnalyticsLogger} from '#/core/logging/typed-loggers'
import {EAppOpenedBy} from '#/core/navigation/app-opened-by'
import {getCurrentRouteName} from '#/core/navigation/current-route'

import type {AnalyticsEngine} from './engines/engine'
import {testingDummyAnalyticsEngine} from './engines/testing-engine'
import {titleEngines} from './engines/title-engines'
import {logAnalyticsEvent} from './event-log'
import type {AnalyticsUserData, AnalyticsData} from './event-state'
import {createDeviceContext, describeEvent, refreshNetwork} from './hub-context'
import {getBaseUrl, getPlaybackState, handleTriggers} from './hub-sources'
import {isTestingEngineOn, storeTestingEngineSwitch} from './testing-engine-switch'
import {EAnalyticsVendorKey} from './vendor-keys'

/** A reported event that has not been passed to the engines yet. */
export interface QueuedEvent {
  event: EAnalyticsEvent
  eventData?: AnalyticsData
  contentItemContextData?: AnalyticsData
  currentRouteName: string
  parameters?: AnalyticsData
}

const NOBODY: AnalyticsUserData = {
  subscriptionReference: '',
  subscriptionUserReference: '',
  subscriptionType: '',
  authenticationProvider: '',
}

/** A regular app open within this time (in milliseconds) after another cause belongs to the same opening. */
const SAME_OPENING = 1000

/** The hub reports these events itself, so passing them to the triggers could cause an endless loop. */
const NOT_FOR_TRIGGERS = [EAnalyticsEvent.UNEXPECTED_BEHAVIOUR, EAnalyticsEvent.HANDLED_APP_EVENT_TRIGGER]

export class AnalyticsHub {
  userData = NOBODY
  /** Tracked fields of the push message that opened the app. */
  customData: Record<string, string | null> = {}
  setAppOpenedByTime = 0
  /** The user has answered the consent dialog at least once. */
  cmpReady = false
  /** Events that wait until engines may receive them. */
  eventsBatch: QueuedEvent[] = []
  engines: AnalyticsEngine[]
  engineKeys: EAnalyticsVendorKey[]
  deviceContext = createDeviceContext()

  constructor(engines: AnalyticsEngine[]) {
    this.engines = [...engines]
    this.engineKeys = [EAnalyticsVendorKey.FIREBASE_CRASHLYTICS, ...engines.map(engine => engine.analyticsVendorKey)]
    this.onCmpDataChanged()
    this.isTestingDummyAnalyticsEngineEnabled()
      .then(isOn => (isOn ? this.addTestingDummyAnalyticsEngine() : undefined))
      .catch(error => FileLog.warning('The testing analytics engine stays off', undefined, error))
  }

  /** Accepts an event name, or a promise of an event with data. Never blocks its caller or throws. */
  receivedEvent(event: ReportedEvent, parameters?: AnalyticsData) {
    const currentRouteName = String(getCurrentRouteName())
    if (typeof event === 'string') {
      this.passEventAndDataToStakeholders({event, currentRouteName, parameters})
      return
    }
    event.then(
      enriched => {
        if (!enriched) return
        const {contextData, ...rest} = enriched
        this.passEventAndDataToStakeholders({
          ...rest,
          eventData: contextData,
          currentRouteName,
          parameters: {...enriched.parameters, ...parameters},
        })
      },
      () => undefined,
    )
  }

  private passEventAndDataToStakeholders(held: QueuedEvent) {
    const {event, eventData, parameters} = held
    logAnalyticsEvent(event)
    this.passEventAndDataToAppEventTriggerManager(event, parameters)
    const publication = pickPublication(eventData?.publicationIdentifier as AnalyticsData | undefined)
    FileLog.log(`receivedEvent[${event}]`, {...publication, ...parameters, API_endpoint: getBaseUrl()})
    if (!this.cmpReady || this.deviceContext.appContext.openedBy === EAppOpenedBy.UNKNOWN) {
      this.eventsBatch.push(held)
      return
    }
    refreshNetwork(this.deviceContext.device)
    const batch = this.eventsBatch.splice(0)
    if (batch.length > 0) FileLog.log(`Sending ${batch.length} batched events`)
    for (const one of [...batch, held]) void this.passToEngines(one)
  }

  private passEventAndDataToAppEventTriggerManager(event: EAnalyticsEvent, parameters?: AnalyticsData) {
    if (NOT_FOR_TRIGGERS.includes(event)) return
    const handling = (async () => handleTriggers(event, parameters))()
    handling.then(
      appEventTriggerType => {
        if (appEventTriggerType) this.receivedEvent(EAnalyticsEvent.HANDLED_APP_EVENT_TRIGGER, {appEventTriggerType})
      },
      issue =>
        this.receivedEvent(EAnalyticsEvent.UNEXPECTED_BEHAVIOUR, {
          where: 'AppEventTriggerManager',
          action: 'handleAnalyticsEvent',
          issue: String(issue),
        }),
    )
  }

  private async passToEngines(held: QueuedEvent) {
    const mediaPlayer = (await getPlaybackState().catch(() => undefined)) ?? 'inactive'
    const API_endpoint = getBaseUrl()
    for (const engine of this.engines) {
      try {
        const state = describeEvent(held, mediaPlayer, this)
        const parameters = {...held.parameters, API_endpoint: held.parameters?.API_endpoint ?? API_endpoint}
        engine.receivedEvent(held.event, state, parameters)
      } catch (error) {
        AnalyticsLogger.warn({
          action: held.event,
          error: errorToLogEntry(error, {
            message: 'Unable to log full event',
            debug: {engine: engine.analyticsVendorKey, API_endpoint},
          }),
        })
      }
    }
  }

  setUserData(userData?: Partial<AnalyticsUserData>) {
    this.userData = userData ? {...this.userData, ...userData} : NOBODY
  }

  setAppOpenedBy(openedBy: EAppOpenedBy, openedByDetails = '') {
    const now = Date.now()
    if (openedBy === EAppOpenedBy.REGULAR_APP_OPEN && now - this.setAppOpenedByTime <= SAME_OPENING) return
    this.setAppOpenedByTime = now
    Object.assign(this.deviceContext.appContext, {openedBy, openedByDetails})
  }

  setCustomData(customData: Record<string, string | null>) {
    this.customData = customData
  }

  setOrientation(orientation: string) {
    this.deviceContext.appContext.orientation = orientation
  }

  setFailoverModeEnabled(isEnabled: boolean) {
    this.deviceContext.appContext.failoverModeEnabled = isEnabled
  }

  onCmpReady() {
    this.onCmpDataChanged()
    this.cmpReady = true
  }

  onCmpDataChanged() {
    this.engines.forEach(engine => engine.initialize())
  }

  onOpenSessionSuccess() {
    this.engines.forEach(engine => engine.onOpenSessionSuccess())
  }

  onLoginSuccess(
    subscriptionReference: string,
    subscriptionType: string,
    authenticationProvider: string,
    subscriptionUserReference?: string,
  ) {
    this.userData = {
      subscriptionReference,
      subscriptionType,
      authenticationProvider,
      subscriptionUserReference: subscriptionUserReference ?? '',
    }
    this.engines.forEach(engine => engine.onLoginSuccess(subscriptionUserReference))
  }

  onLogout() {
    this.setUserData()
    this.engines.forEach(engine => engine.onLogout())
  }

  getConfiguredAnalyticsEngines() {
    return this.engineKeys
  }

  async getAnalyticsUserId(vendor: EAnalyticsVendorKey) {
    const users = this.engines.map(engine => engine.getAnalyticsUserId())
    return users.find(user => user?.vendor === vendor)?.id
  }

  isTestingDummyAnalyticsEngineEnabled() {
    return isTestingEngineOn()
  }

  async addTestingDummyAnalyticsEngine() {
    await storeTestingEngineSwitch(true)
    if (!this.engines.includes(testingDummyAnalyticsEngine)) this.engines.push(testingDummyAnalyticsEngine)
    if (!this.engineKeys.includes(EAnalyticsVendorKey.TESTING_DUMMY)) this.engineKeys.push(EAnalyticsVendorKey.TESTING_DUMMY)
  }

  async removeTestingDummyAnalyticsEngine() {
    await storeTestingEngineSwitch(false)
    this.engines = this.engines.filter(engine => engine.analyticsVendorKey !== EAnalyticsVendorKey.TESTING_DUMMY)
    this.engineKeys = this.engineKeys.filter(key => key !== EAnalyticsVendorKey.TESTING_DUMMY)
  }
}

const pickPublication = ({publicationId, contentPackageId, downloadToken}: AnalyticsData = {}): AnalyticsData =>
  Object.fromEntries(Object.entries({publicationId, contentPackageId, downloadToken}).filter(([, value]) => value !== undefined))

/** Receives all analytics events. */
export const AnalyticsBaseManager = new AnalyticsHub(titleEngines)

receiveEvents((event, parameters) => AnalyticsBaseManager.receivedEvent(event, parameters))
