import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {getDateFromIsoString} from '#/i18n/dates'

import type {Dimensions} from './dimensions'
import {getEditionContextData, getEditionOfEvent} from './edition-dimensions'
import {getPageContentType} from './manifest-page'
import {getPageRelatedContextData as describePageAndEdition} from './page-dimensions'
import {getCurrentPage, getManifestPage, type ReceivedEvent, toText} from './received-event'
import {getReplicaPageContextData as getPageIdAndType} from './replica-page-dimensions'
import {getCardListScreenName, getRouteLabel} from './screen-names'

type GetDimensions = (receivedEvent: ReceivedEvent) => Dimensions | Promise<Dimensions>

const describeNothing: GetDimensions = () => ({})

/** If a web page was shared, its origin is "Live News" in the app's events, but "Latest" in the publisher's reports. */
const describeShare: GetDimensions = async ({state, parameters: {origin, url, title, message}}) =>
  origin === 'Live News'
    ? {url, title, message, origin: 'Latest'}
    : {
        ...describePageAndEdition(state, await getManifestPage(state)),
        ...getPageIdAndType(state, 'edition article'),
        origin: 'Edition',
      }

const describeTopic: GetDimensions = ({parameters: {topicName, contentType}}) => ({topicName, contentType})

const describeDestination: GetDimensions = ({parameters}) => ({navigationDestination: getRouteLabel(parameters.moduleName)})

const getNewsletterSource = ({parameters}: ReceivedEvent) =>
  getCardListScreenName(parameters.screenName, parameters.rootScreenName)

const describeAudio: GetDimensions = ({state}) => {
  const {id, title, author, source, type} = (state.eventData?.mediaPlayerEventData ?? {}) as Record<string, unknown>
  return {audioId: id, audioHeadline: title, audioAuthor: author, audioSource: source, audioType: type}
}

const dimensionsByEvent: Partial<Record<Event, GetDimensions>> = {
  [Event.DOWNLOAD_INITIALISED]: ({parameters}) => getEditionContextData(getDateFromIsoString(toText(parameters.publicationDate))),
  [Event.CLICKED_CONFIRM_DELETE_EDITION]: ({parameters}) =>
    getEditionContextData(new Date(toText(parameters.contentPackagePublishTime))),
  [Event.CLICKED_SECTION_EDITION_NAVIGATION]: ({state, parameters: {section}}) => ({
    section,
    contentType: 'Navigation',
    ...getEditionOfEvent(state),
  }),
  [Event.CLICKED_SOCIAL_SHARING]: describeShare,
  [Event.SOCIAL_SHARING_COMPLETED]: async receivedEvent => ({
    ...(await describeShare(receivedEvent)),
    activityType: receivedEvent.parameters.activityType,
  }),
  [Event.AUTHENTICATED]: describeNothing,
  [Event.CLICKED_LOGOUT_MANAGE]: describeNothing,
  [Event.VIEW_IMAGE_GALLERY]: async ({state}) => {
    const page = getCurrentPage(state)
    return {
      contentType: getPageContentType(await getManifestPage(state)),
      ...(page && {pageNumber: page.pagePosition}),
      ...getEditionOfEvent(state),
    }
  },
  [Event.NOTIFICATION_TOPIC_TOGGLE_ON]: describeTopic,
  [Event.NOTIFICATION_TOPIC_TOGGLE_OFF]: describeTopic,
  [Event.CLICKED_MORE_MODULE_ITEM]: describeDestination,
  [Event.CLICKED_BOTTOMNAV_MODULE]: describeDestination,
  [Event.CLICKED_CARDLISTS_CARD]: receivedEvent => ({
    linkedContentType: receivedEvent.parameters.linkedContentType,
    newsletterName: receivedEvent.parameters.superTitle,
    newsletterHeadline: receivedEvent.parameters.title,
    newsletterSource: getNewsletterSource(receivedEvent),
  }),
  [Event.CLICKED_CARDLISTS_BACK]: receivedEvent => ({newsletterSource: getNewsletterSource(receivedEvent)}),
  [Event.QUEUED_MEDIAPLAYER_TRACK]: describeAudio,
  [Event.CLICKED_MEDIAPLAYER_PLAY]: describeAudio,
  [Event.CLICKED_MEDIAPLAYER_PAUSE]: describeAudio,
  [Event.CLOSED_MEDIAPLAYER]: describeAudio,
  [Event.CLICKED_SUCCESS_OIDC_MODAL_PRIMARY]: ({state, parameters}) => ({
    ...getEditionOfEvent(state),
    assetInteractionLabel: parameters.label,
  }),
}

/** Returns the dimensions (data fields) that are specific to this type of event. */
export const specificProperties: GetDimensions = receivedEvent => {
  const getDimensions = dimensionsByEvent[receivedEvent.event]
  return getDimensions ? getDimensions(receivedEvent) : getEditionOfEvent(receivedEvent.state)
}
