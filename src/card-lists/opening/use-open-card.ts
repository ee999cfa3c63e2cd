import {useNavigation, useRoute} from '@react-navigation/native'

import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import {type CardListMetadata, getAnalyticsCardlistScreenName, useCardListConfig} from '#/card-lists/card-list-config'
import {openWithCredentials} from '#/card-lists/credentials/open-with-credentials'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {canCoverTopScreen, createOpenRequest} from '#/core/navigation/open-request'

import {createOpener} from './create-opener'

/** The card that is being opened. */
let openingCard: ExternalCard | undefined

/**
 * Returns the press handler of a card. A second press is ignored while the card is being opened. Nothing opens if the user has
 * left the screen.
 */
export function useOpenCard(card: ExternalCard, metadata: CardListMetadata, screenRoute?: string) {
  const navigation = useNavigation()
  const {screenTitle, showSubcardListTitle} = useCardListConfig()
  const {rootScreenName} = (useRoute().params ?? {}) as {rootScreenName?: string}

  return async () => {
    if (openingCard === card) return
    openingCard = card
    const openRequest = createOpenRequest()
    const isUserWaiting = () => {
      const hasPressedOtherCard = openingCard !== undefined && openingCard !== card
      // Something that the user requested before this card, such as an edition or article, may have opened above this screen. The
      // card may then cover it.
      return !hasPressedOtherCard && (navigation.isFocused() || canCoverTopScreen(openRequest))
    }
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
    const open = createOpener(card, {rootScreenName, screenTitle, showSubcardListTitle, openRequest, isUserWaiting})
    await openWithCredentials(card, open, isUserWaiting).finally(() => {
      if (openingCard === card) openingCard = undefined
    })
  }
}
