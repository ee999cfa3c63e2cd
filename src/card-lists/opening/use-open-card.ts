import {useRoute} from '@react-navigation/native'

import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import {type CardListMetadata, getAnalyticsCardlistScreenName, useCardListConfig} from '#/card-lists/card-list-config'
import {openWithCredentials} from '#/card-lists/credentials/open-with-credentials'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {createOpener} from './create-opener'

/** The press of a card. */
export function useOpenCard(card: ExternalCard, metadata: CardListMetadata, screenRoute?: string) {
  const {screenTitle, showSubcardListTitle} = useCardListConfig()
  const {rootScreenName} = (useRoute().params ?? {}) as {rootScreenName?: string}
  return () => {
    const {type, superTitle, title, subTitle, date, linkedContent} = card
    reportEvent(EAnalyticsEvent.CLICKED_CARDLISTS_CARD, {
      cardType: type,
      linkedContentType: linkedContent?.type,
      superTitle: superTitle || metadata.title,
      title,
      subTitle,
      date,
      screenName: getAnalyticsCardlistScreenName(screenRoute),
      rootScreenName,
    })
    void openWithCredentials(card, createOpener(card, {rootScreenName, screenTitle, showSubcardListTitle}))
  }
}
