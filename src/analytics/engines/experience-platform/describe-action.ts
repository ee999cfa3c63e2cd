import type {AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'

import {specificProperties} from './action-dimensions'
import {eventsMapping} from './action-names'
import {getReplicaEdition, type NamedDimensions} from './page-views'
import {type ReceivedEvent, toText} from './received-event'
import {getScreenContentType} from './screen-names'

const getInAppOnboardingStep = ({appTriggerScreen}: AnalyticsData) =>
  toText(appTriggerScreen) ? `onboarding${appTriggerScreen}` : 'Onboarding/InApp'

const getThemeAction = ({userPreference, mode}: AnalyticsData) =>
  userPreference === 'system' ? 'systemSwitch' : `${toText(mode) || 'theme'}Switch`

const describeIntroduction = ({event, parameters}: ReceivedEvent): NamedDimensions => ({
  name: getInAppOnboardingStep(parameters),
  dimensions: {contentType: getScreenContentType(event, toText(parameters.screen))},
})

/** Actions whose name or dimensions depend on the event's parameters. */
const variableActions: Partial<Record<Event, (receivedEvent: ReceivedEvent) => NamedDimensions>> = {
  [Event.STARTED_ONBOARDING_FLOW]: describeIntroduction,
  [Event.PRESSED_ONBOARDING_CONTINUE]: describeIntroduction,
  [Event.CLICKED_PREFERRED_THEME]: ({parameters}) => ({name: getThemeAction(parameters), dimensions: {}}),
  [Event.VIEW_AD]: ({parameters: {category, id, position}}) => ({
    name: eventsMapping[Event.VIEW_AD] ?? '',
    dimensions: {...getReplicaEdition(), section: category, adUnit: id, adPosition: position},
  }),
}

/** Whether to ignore the event. A press on a card is only reported if the card opens external content. */
const isIgnored = ({event, parameters}: ReceivedEvent) =>
  event === Event.CLICKED_CARDLISTS_CARD && parameters.linkedContentType !== 'externalContent/html'

/** Returns the name and the dimensions of a user action, or undefined if the publisher's reports don't contain it. */
export async function describeAction(receivedEvent: ReceivedEvent): Promise<NamedDimensions | undefined> {
  const describeVariableAction = variableActions[receivedEvent.event]
  if (describeVariableAction) return describeVariableAction(receivedEvent)
  const name = eventsMapping[receivedEvent.event]
  return name && !isIgnored(receivedEvent) ? {name, dimensions: await specificProperties(receivedEvent)} : undefined
}
