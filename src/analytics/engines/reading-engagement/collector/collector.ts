import {createSender} from '#/analytics/engines/reading-engagement/sender/sender'
import type {Facts} from '#/analytics/event-state'
import {createUuid} from '#/platform/uuid'

import {collectorDefaults, type CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {createEventProcessor} from './event-processor'
import {createEventStore} from './event-store'
import {fillDefaults} from './fill-defaults'
import {createHeartbeat} from './heartbeat'
import type {CollectorEvent} from './time-log.types'

/** What is in view now; without a bundle nothing is. */
export interface View extends Omit<CollectorEvent, 'eventData'> {
  eventData: {bundle: Facts | null}
}

const INSTALLATION = 'appInstanceReference'

/**
 * Measures how long everything in an edition is read. Each view closes the record of the one before it and credits the
 * time between the two.
 */
export function createCollector(settings: Partial<CollectorConfig> = {}) {
  const config = {...collectorDefaults, ...settings}
  const installation = createCollectorStorage<string>('collector')
  const sender = createSender(config, begin)
  const store = createEventStore(config, sender.send)
  const processor = createEventProcessor(config, store.add)
  // A view that waits is newer than the one that would be repeated.
  const heartbeat = createHeartbeat<View>(config, view => void (waiting ?? track(view)))
  let starting = Promise.resolve()
  let waiting: View | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  async function getAppInstanceReference() {
    const known = await installation.getItem(INSTALLATION)
    const reference = known ?? createUuid()
    if (!known) await installation.setItem(INSTALLATION, reference)
    return reference
  }

  async function resetStorage() {
    await processor.resetCurrentState()
    await store.resetStore()
  }

  async function start() {
    store.initNetInfo()
    config.appInstanceReference = await getAppInstanceReference()
    const storedTag = await store.getCurrentTagFromFirstEvent()
    if (storedTag !== null && storedTag !== config.tag) await resetStorage()
    await sender.setUp()
    await store.onEventDispatcherReady()
  }

  /** One start after the other: two at once would name the installation twice. Where one fails the sender tries again. */
  function begin() {
    starting = starting.then(start).catch(() => undefined)
  }

  /** Of views that follow each other quickly only the last one counts. */
  function track(view: View) {
    clearTimeout(timer)
    waiting = view
    timer = setTimeout(flushPendingEvents, config.DEBOUNCING_EVENT_PROCESSING_VALUE)
  }

  function flushPendingEvents() {
    clearTimeout(timer)
    if (!waiting) return
    const view = waiting
    waiting = undefined
    heartbeat.start(view)
    const {bundle} = view.eventData
    const app = {...view.deviceContext.app, appInstanceReference: config.appInstanceReference}
    const event = {
      ...view,
      eventData: {bundle: bundle && fillDefaults(bundle)},
      deviceContext: {...view.deviceContext, app},
    }
    processor.processing(event, new Date().toISOString()).catch(() => undefined)
  }

  return {
    /** Fails at once without a tag. The rest follows by itself. */
    initialize({tag}: {tag: string}) {
      if (!tag) throw new Error('tag property of the configuration should be a non-empty string')
      config.tag = tag
      begin()
    },
    track,
    flushPendingEvents,
    resetStorage,
    getLastEventStored: store.getLast,
  }
}
