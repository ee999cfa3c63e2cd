import {View} from 'react-native'
import {useSelector} from 'react-redux'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {CardListConfig, getCardListConfigs} from '#/card-lists/card-list-config'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {useTokens} from '#/ui/theme/theme-context'

import {Cardlists} from './Cardlists'
import {useCardLists} from './use-card-lists'

interface Props {
  cardlistsUrl?: string
  /** Route of the tab whose card-list settings are used. */
  routeName?: string
  /** The lists to show. If undefined, the screen uses the configured lists or fetches them. */
  subCardlist?: ExternalCardListsReply
}

/** The card lists of a screen. The `key` resets them when another user signs in. */
export const CardlistScreen = (props: Props) => <CardListsOfUser key={useSelector(selectSubscriptionId)} {...props} />

function CardListsOfUser({cardlistsUrl, routeName, subCardlist}: Props) {
  const {ColorCardlistsBackgroundcolor: backgroundColor} = useTokens()
  const {bottom} = useSafeAreaInsets()
  const paddingBottom = useIsInTabNavigator() ? 0 : bottom
  const settings = getCardListConfigs(routeName)
  const lists = useCardLists(settings.resource, cardlistsUrl, subCardlist)
  return (
    <CardListConfig value={settings}>
      <View style={{flex: 1, backgroundColor, paddingBottom}}>
        <Cardlists {...lists} routeName={routeName} />
      </View>
    </CardListConfig>
  )
}
