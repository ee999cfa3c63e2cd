import type {Feature, Screen} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

import {cardListSlice} from './credentials/credentials-slice'
import {cardListFlow} from './credentials/sign-in-flows'

const cardListScreen: Screen = {load: () => import('./screens/CardlistsScreen'), isFull: false}

export const cardLists: Feature = {
  slices: [cardListSlice],
  flow: cardListFlow,
  screens: {
    [EAppRouteName.CARDLISTS1]: cardListScreen,
    [EAppRouteName.CARDLISTS2]: cardListScreen,
    [EAppRouteName.INTERNAL_CARDLISTS]: cardListScreen,
    [EAppRouteName.SUB_CARDLISTS]: {
      load: () => import('./screens/SubCardlistsScreen'),
      isFull: true,
      // Requests for card lists contain data about the user, so a link must not determine the server.
      opensByLink: () => false,
      getId: ({url}) => (url ? String(url) : undefined),
    },
    [EAppRouteName.CARD_CONTENT_WEBVIEW]: {
      load: () => import('./page/CardContentWebviewScreen'),
      isFull: true,
      needs: {source: 'record'},
    },
  },
}
