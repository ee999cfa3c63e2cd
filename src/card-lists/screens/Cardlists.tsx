import {FlatList, RefreshControl, View} from 'react-native'

import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {CardList} from '#/card-lists/layouts/CardList'
import {t} from '#/i18n/translate'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

interface Props {
  error?: {title: string; description: string}
  cardLists?: ExternalCardListsReply
  routeName?: string
  isRefreshing: boolean
  updateData: (cause: 'visit' | 'pull') => void
}

/** The lists one below the other, or why there are none. */
export function Cardlists({error, cardLists, routeName, isRefreshing, updateData}: Props) {
  const styles = useStyles()
  const {showTitleBorder} = useTheme().x.cardlistsScreen
  if (error) {
    const loadAgain = () => updateData('visit')
    return (
      <ErrorComponent
        {...error}
        refreshing={isRefreshing}
        onRefresh={loadAgain}
        actionLabel={t('externalWebContent.retry', {defaultValue: 'Try again'})}
        onActionPress={loadAgain}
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
      contentContainerStyle={!showTitleBorder && styles.padded}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={() => updateData('pull')} />}
    />
  )
}

const Band = () => <View style={useStyles().band} />

const useStyles = makeStyles(({tokens, margins}) => ({
  // The line above the first card lies under what is above the list.
  overBorder: {marginTop: -1},
  spaced: {marginVertical: margins.xs},
  padded: {paddingTop: margins.xs},
  band: {height: 40, backgroundColor: tokens.ColorBackgroundBackdrop},
}))
