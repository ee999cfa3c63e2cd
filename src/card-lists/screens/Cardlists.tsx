import {FlatList, RefreshControl, View} from 'react-native'

import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {CardList} from '#/card-lists/layouts/CardList'
import {t} from '#/i18n/translate'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

interface Props {
  cardLists?: ExternalCardListsReply
  /** Prefix of the translation keys for the error, if there are no lists. */
  problem?: string
  routeName?: string
  isRefreshing: boolean
  refresh: () => void
}

/** All lists of a screen, or the reason why there are none. */
export function Cardlists({cardLists, problem, routeName, isRefreshing, refresh}: Props) {
  const styles = useStyles()
  const {showTitleBorder} = useTheme().x.cardlistsScreen
  if (problem) {
    return (
      <ErrorComponent
        title={t(`${problem}.title`)}
        description={t(`${problem}.content`)}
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
        <View style={showTitleBorder ? styles.overBorder : styles.spaced}>
          <CardList list={item} route={routeName} />
        </View>
      )}
      ItemSeparatorComponent={showTitleBorder ? Band : null}
      ListFooterComponent={PlayerSpacer}
      contentContainerStyle={!showTitleBorder && styles.padded}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    />
  )
}

const Band = () => <View style={useStyles().band} />

const useStyles = makeStyles(({tokens, margins}) => ({
  // Moves the list up by one point, so that the element above it covers the line above the first card.
  overBorder: {marginTop: -1},
  spaced: {marginVertical: margins.xs},
  padded: {paddingTop: margins.xs},
  band: {height: 40, backgroundColor: tokens.ColorBackgroundBackdrop},
}))
