import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {getDateFromIsoString} from '#/i18n/dates'

import type {Dimensions} from './dimensions'
import {getEditionContextData, getEditionOfEvent} from './edition-dimensions'
import {getPageContentType} from './manifest-page'
import {getCurrentPage, getManifestPage, type ReceivedEvent, textOf} from './occurrence'
import {getPageRelatedContextData} from './page-dimensions'
import {getReplicaPageContextData} from './replica-page-dimensions'
import {getCardListScreenName, getRouteLabel} from './screen-names'

type Describe = (occurrence: ReceivedEvent) => Dimensions | Promise<Dimensions>

const describeNothing: Describe = () => ({})

const describeShare: Describe = async ({state, parameters: {origin, url, title, message}}) =>
  origin === 'Live News'
    ? {url, title, message, origin: 'Latest'}
    : {
        ...getPageRelatedContextData(state, await getManifestPage(state)),
        ...getReplicaPageContextData(state, 'edition article'),
        origin: 'Edition',
      }

const describeTopic: Describe = ({parameters: {topicName, contentType}}) => ({topicName, contentType})

const describeDestination: Describe = ({parameters}) => ({navigationDestination: getRouteLabel(parameters.moduleName)})

const getNewsletterSource = ({parameters}: ReceivedEvent) =>
  getCardListScreenName(parameters.screenName, parameters.rootScreenName)

const describeSound: Describe = ({state}) => {
  const {id, title, author, source, type} = (state.eventData?.mediaPlayerEventData ?? {}) as Record<string, unknown>
  return {audioId: id, audioHeadline: title, audioAuthor: author, audioSource: source, audioType: type}
}

const descriptions: Partial<Record<Event, Describe>> = {
  [Event.DOWNLOAD_INITIALISED]: ({parameters}) => getEditionContextData(getDateFromIsoString(textOf(parameters.publicationDate))),
  [Event.CLICKED_CONFIRM_DELETE_EDITION]: ({parameters}) =>
    getEditionContextData(new Date(textOf(parameters.contentPackagePublishTime))),
  [Event.CLICKED_SECTION_EDITION_NAVIGATION]: ({state, parameters: {section}}) => ({
    section,
    contentType: 'Navigation',
    ...getEditionOfEvent(state),
  }),
  [Event.CLICKED_SOCIAL_SHARING]: describeShare,
  [Event.SOCIAL_SHARING_COMPLETED]: async occurrence => ({
    ...(await describeShare(occurrence)),
    activityType: occurrence.parameters.activityType,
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
  [Event.CLICKED_CARDLISTS_CARD]: occurrence => ({
    linkedContentType: occurrence.parameters.linkedContentType,
    newsletterName: occurrence.parameters.superTitle,
    newsletterHeadline: occurrence.parameters.title,
    newsletterSource: getNewsletterSource(occurrence),
  }),
  [Event.CLICKED_CARDLISTS_BACK]: occurrence => ({newsletterSource: getNewsletterSource(occurrence)}),
  [Event.QUEUED_MEDIAPLAYER_TRACK]: describeSound,
  [Event.CLICKED_MEDIAPLAYER_PLAY]: describeSound,
  [Event.CLICKED_MEDIAPLAYER_PAUSE]: describeSound,
  [Event.CLOSED_MEDIAPLAYER]: describeSound,
  [Event.CLICKED_SUCCESS_OIDC_MODAL_PRIMARY]: ({state, parameters}) => ({
    ...getEditionOfEvent(state),
    assetInteractionLabel: parameters.label,
  }),
}

/** Returns the dimensions (data fields) that are specific to this type of event. */
export const specificProperties: Describe = occurrence =>
  (descriptions[occurrence.event] ?? (({state}) => getEditionOfEvent(state)))(occurrence)
