import {requestFor} from '#/backend/request-scope'
import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import {getCardlists} from '#/backend/card-lists/card-list-calls'
import {isTError, TError} from '#/backend/errors/coded-error'
import {validateURL} from '#/backend/login/external/validate-url'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {EExternalAssetType} from '#/card-lists/card-enums'
import {logoutShowLoginForEndPoint} from '#/card-lists/credentials/credentials-slice'
import {handleCardListsEndpointError, type OnEndpointRefused} from '#/card-lists/credentials/failures'
import {browserOpener} from '#/core/navigation/browser-opener'
import {navigate} from '#/core/navigation/navigation-service'
import {isSuperseded, createOpenRequest, openUnlessSuperseded, type OpenRequest} from '#/core/navigation/open-request'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

import type {OpenLinkedContent, OpenSubCardList} from './opening.types'

/** The screen that shows the card, and the user's request to open the card. */
export interface CardPlace {
  rootScreenName?: string
  screenTitle?: string
  showSubcardListTitle?: boolean
  /** Created when the user pressed the card. The card's content doesn't open if the user has opened something else since then. */
  openRequest?: OpenRequest
  /** Whether the user is still waiting for the card on this screen. */
  isWanted?: () => boolean
}

const isWebPage = (address: string) => /^https?:/i.test(address) && validateURL(address)

/** If this module can't be loaded, the user sees the same error as after a failed request. */
const loadEditionArticles = () =>
  import('./edition-articles').catch((error: unknown) => {
    throw new TError('E14001', error)
  })

/**
 * Returns the function that opens the card once its credentials are available. It also works after the card's screen was closed.
 */
export function createOpener(card: ExternalCard, place: CardPlace): OpenLinkedContent {
  const content = card.linkedContent ?? {}
  const {rootScreenName, openRequest = createOpenRequest()} = place

  const openWebPage: OpenLinkedContent = async (uri, userAgent, authorizationHeader) => {
    if (!uri || !isWebPage(uri)) throw new TError('E14001', new Error('The card has no valid URL'))
    const headers = {Authorization: authorizationHeader}
    const params = {source: {uri, headers}, userAgent, rootScreenName}
    openUnlessSuperseded(openRequest, () => navigate(EAppRouteName.CARD_CONTENT_WEBVIEW, params))
  }

  const openers: Partial<Record<EExternalAssetType, OpenLinkedContent>> = {
    [EExternalAssetType.VIEWER_NAVIGATION_HTML]: async () =>
      (await loadEditionArticles()).openInArticleViewer(content, openRequest),
    [EExternalAssetType.INTERNAL_CONTENT_HTML]: async () => (await loadEditionArticles()).openLinkedArticle(content, openRequest),
    [EExternalAssetType.EXTERNAL_CONTENT_HTML]: openWebPage,
    [EExternalAssetType.CARDLIST_JSON]: () => fetchSubCardList(card, place, openRequest),
    [EExternalAssetType.EXTERNAL_BROWSER_HTML]: async () => {
      if (content.url) await browserOpener.openNativeBrowser(content.url)
    },
  }
  const type = String(content.type).toLowerCase()
  const [, open] = Object.entries(openers).find(([name]) => name.toLowerCase() === type) ?? []

  return async (...credentials) => {
    if (!open) throw new TError('E14001', new Error(`Unsupported type of card content: "${type}"`))
    await open(...credentials)
  }
}

async function fetchSubCardList(card: ExternalCard, place: CardPlace, openRequest: OpenRequest) {
  const {isWanted = () => true} = place
  const {title = '', linkedContent} = card
  const url = linkedContent?.url ?? ''
  const name = place.showSubcardListTitle ? title : ''
  const openSubCardList: OpenSubCardList = (address, showBackButton, listName, subCardlist) =>
    navigate(EAppRouteName.SUB_CARDLISTS, {
      url: address,
      name: listName,
      showBackButton,
      subCardlist,
      rootScreenName: place.rootScreenName,
      screenTitle: place.screenTitle ?? '',
    })
  const isStillWanted = () => !isSuperseded(openRequest) && isWanted()
  try {
    const subscriptionId = selectSubscriptionId(Store.getState<WithUserInfo>()!)
    const reply = await requestFor('reader', () => getCardlists(subscriptionId, url, undefined, true))
    if (reply && isWanted()) openUnlessSuperseded(openRequest, () => openSubCardList(url, true, name, reply))
  } catch (error) {
    if (!isTError(error)) return
    const react: OnEndpointRefused = refusal => void Store.dispatch(logoutShowLoginForEndPoint({...refusal, isStillWanted}))
    handleCardListsEndpointError(error, react, openSubCardList, url, name)
  }
}
