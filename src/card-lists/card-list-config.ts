import {createContext, useContext} from 'react'

import type {ExternalCardList} from '#/backend/card-lists/card-list.types'
import {config} from '#/core/config/config'
import type {CardListConfig as CardListSettings} from '#/core/config/groups/navigation'
import {isCardlistModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'

import {ECardlistScreens} from './card-enums'

const NO_SETTINGS: CardListSettings = {resource: ''}

/** Provides the settings of the current card-list screen. */
export const CardListConfig = createContext(NO_SETTINGS)
export const useCardListConfig = () => useContext(CardListConfig)

/** Returns the card-list settings of the tab with this route, or empty settings if the tab has none. */
export const getCardListConfigs = (routeName?: string) =>
  config.modules.find(module => isCardlistModule(module) && module.screenRoute === routeName)?.cardlists ?? NO_SETTINGS

export const logoName = (routeName?: string) => getCardListConfigs(routeName).headerLogo

const analyticsScreenNames: Record<string, ECardlistScreens> = {
  [EAppRouteName.SUB_CARDLISTS]: ECardlistScreens.SUB,
  [EAppRouteName.CARD_CONTENT_WEBVIEW]: ECardlistScreens.WEB,
}

export const getAnalyticsCardlistScreenName = (routeName = '') => analyticsScreenNames[routeName] ?? ECardlistScreens.MAIN

/** Returns the fields of a card list that are sent with the analytics events of its cards. */
export const getCardListMetadataFromCardList = ({
  type,
  superTitle,
  title,
  subTitle,
  alignment,
  description,
}: ExternalCardList) => ({type, superTitle, title, subTitle, alignment, description})

export type CardListMetadata = ReturnType<typeof getCardListMetadataFromCardList>
