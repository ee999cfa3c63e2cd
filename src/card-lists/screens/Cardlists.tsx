import {FlatList, RefreshControl, View} from 'react-native'

import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {CardList} from '#/card-lists/layouts/CardList'
import {t} from '#/i18n/translate'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

interface Props {
  cardLists?: ExternalCardListsReply
  /** Prefix of the translation keys for the error, if there are no lists. */
  errorKey?: string
  routeName?: string
  isRefreshing: boolean
  refresh: () => void
}

/** All lists of a screen, or the reason why there are none. */
export function Cardlists({cardLists, errorKey, routeName, isRefreshing, refresh}: Props) {
  const styles = useStyles()
  const {showTitleBorder: isBordered} = useComponentSettings().cardlistsScreen
  if (errorKey) {
    return (
      <ErrorComponent
        title={t(`${errorKey}.title`)}
        description={t(`${errorKey}.content`)}
        refreshing={isRefreshing}
        onRefresh={refresh}
        actionLabel={t('captions.tryAgain')}
        onActionPress={refresh}
      />
    )
  }
  if (!cardLists) return null
  return (
    <FlatList
      data={cardLists.data ?? []}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item}) => (
        <View style={isBordered ? styles.overlappingList : styles.spacedList}>
          <CardList list={item} route={routeName} />
        </View>
      )}
      ItemSeparatorComponent={isBordered ? Separator : null}
      ListFooterComponent={PlayerSpacer}
      contentContainerStyle={!isBordered && styles.content}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    />
  )
}

const Separator = () => <View style={useStyles().separator} />

const useStyles = makeStyles(({tokens, margins}) => ({
  // Moves the list up by one point, so that the element above it covers the line above the first card.
  overlappingList: {marginTop: -1},
  spacedList: {marginVertical: margins.xs},
  content: {paddingTop: margins.xs},
  separator: {height: 40, backgroundColor: tokens.ColorBackgroundBackdrop},
}))
