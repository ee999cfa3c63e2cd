import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {createHttpClient} from '#/backend/requests/http-client'
import {config} from '#/core/config/config'
import {network} from '#/platform/network'
import type {NetworkState} from '#/platform/network.types'
import {createEmitter} from '#/platform/subscription'

export interface ConnectionState {
  /** Unknown while null. */
  currIsConnected: boolean | null
  currIsInternetReachable: boolean | null
  currConnectionType: string
  currCellularType: string | null
}

/** The outcome of one of our own checks. */
export interface ReachabilityReport {
  /** Who asked. */
  caller: string
  libraryInternetReachability: boolean | null
  manualInternetReachability?: boolean
  error?: unknown
}

const PLATFORM_EVENT = 'ConnectivityService network.onChange'
const plainClient = createHttpClient()

/**
 * The one answer to whether the internet can be reached. When the system says no, an address of our own that must answer
 * 204 has the last word.
 */
class Connectivity {
  private state: ConnectionState = {
    currIsConnected: false,
    currIsInternetReachable: false,
    currConnectionType: 'none',
    currCellularType: null,
  }
  private doneLoadingInitialStatus = false
  private ongoingManualCheck?: Promise<boolean>
  /** How often the system has found the internet: a check that began before it did so says nothing of now. */
  private timesFound = 0
  private readonly statusChanges = createEmitter<EConnectivityChangeStatus>()
  private readonly checks = createEmitter<ReachabilityReport>()
  private readonly savedStates = createEmitter<ConnectionState>()

  /** Follows the system's network state for the rest of the run. */
  init() {
    network.onChange(event => void this.onPlatformEvent(event))
  }

  isInternetAccessible = () => this.isConnected() && this.isInternetReachable()
  isConnected = () => this.state.currIsConnected === true
  isInternetReachable = () => this.state.currIsInternetReachable === true
  isCellularConnection = () => this.state.currConnectionType === 'cellular'
  /** The cellular generation where it is known, else the kind of connection. */
  getConnectionType = () => (this.isCellularConnection() && this.state.currCellularType) || this.state.currConnectionType
  /** False until the system has told its first known state. */
  hasLoaded = () => this.doneLoadingInitialStatus

  /** These three give the function that removes the listener again. The first hears only of access lost or regained. */
  addConnectionStatusChangedListener = this.statusChanges.subscribe
  /** Hears the outcome of every own check. */
  addInternetNotReachableListener = this.checks.subscribe
  /** Hears every saved state. */
  addConnectionStateChangedListener = this.savedStates.subscribe

  /** Asks the system anew; callers that come meanwhile share the answer. */
  forceIsInternetReachableCheck(caller: string): Promise<boolean> {
    this.ongoingManualCheck ??= this.check(caller).finally(() => (this.ongoingManualCheck = undefined))
    return this.ongoingManualCheck
  }

  /** Our own check; never fails. */
  async manualIsInternetReachableCheck(libraryInternetReachability: boolean | null, caller: string): Promise<boolean> {
    const report: ReachabilityReport = {caller, libraryInternetReachability}
    const {timesFound} = this
    try {
      const {validationUrl: url, validationTimeOut: timeout} = config.connectivity
      const {status} = await plainClient.send({method: 'GET', url, timeout, asksAnew: true})
      report.manualInternetReachability = status === 204
    } catch (error) {
      report.error = error
    }
    const isOutdated = timesFound !== this.timesFound
    const isReachable = isOutdated ? this.isInternetReachable() : report.manualInternetReachability === true
    if (isReachable !== this.state.currIsInternetReachable) this.change({currIsInternetReachable: isReachable})
    this.checks.emit(report)
    return isReachable
  }

  private async onPlatformEvent(event: NetworkState) {
    if (event.isConnected === null || event.isInternetReachable === null) return
    this.doneLoadingInitialStatus = true
    if (event.isInternetReachable) return this.hear(event)
    const {timesFound} = this
    const isReachable = await this.manualIsInternetReachableCheck(false, PLATFORM_EVENT)
    if (timesFound === this.timesFound) this.save({...event, isConnected: isReachable, isInternetReachable: isReachable})
  }

  private async check(caller: string) {
    this.hear(await network.fetch())
    return this.isInternetReachable() || this.manualIsInternetReachableCheck(false, caller)
  }

  private hear(state: NetworkState) {
    if (state.isInternetReachable) this.timesFound++
    this.save(state)
  }

  private save({isConnected, isInternetReachable, type, details}: NetworkState) {
    this.change({
      currIsConnected: isConnected,
      currIsInternetReachable: isInternetReachable,
      currConnectionType: isConnected && isInternetReachable ? type : 'none',
      currCellularType: type === 'cellular' ? (details?.cellularGeneration ?? null) : null,
    })
  }

  private change(next: Partial<ConnectionState>) {
    const wasAccessible = this.isInternetAccessible()
    this.state = {...this.state, ...next}
    this.savedStates.emit(this.state)
    const isAccessible = this.isInternetAccessible()
    if (wasAccessible === isAccessible) return
    this.statusChanges.emit(isAccessible ? EConnectivityChangeStatus.RECONNECTED : EConnectivityChangeStatus.DISCONNECTED)
  }
}

export const ConnectivityListener = new Connectivity()
