import type {ComponentType, ReactNode} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {type Actions, headerLeftActions, headerRightActions} from '#/articles/viewer/actions/built-in-actions'
import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import type {ArticlePosition} from '#/articles/viewer/article-position'
import {useCloseViewer} from '#/articles/viewer/use-close-viewer'
import {config} from '#/core/config/config'
import {ARTICLE_VIEWER_HEADER_HEIGHT, NAVIGATION_HEADER_HEIGHT} from '#/core/constants'
import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {Touchable} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import {ArticleHeaderTitle} from './ArticleHeaderTitle'

interface Props extends ArticleActionProps {
  position: ArticlePosition
}

/** The header of an article, with the configured buttons. */
export function ArticleHeader({position, ...actionProps}: Props) {
  const styles = useStyles()
  const {top} = useSafeAreaInsets()
  const close = useCloseViewer(actionProps.manifest)
  const {header} = actionProps.isSingleArticle ? config.singleArticleViewer : config.articleViewer
  // Single articles have no border setting of their own.
  const hasBorder = config.articleViewer.header.border
  const {left, middle, right} = header[actionProps.manifest.isReplica ? 'print' : 'digital']
  const renderActions = <Name extends string>(names: Name[], actions: Actions<Name>): ReactNode =>
    names.map(name => {
      const Action: ComponentType<ArticleActionProps> = actions[name]
      return <Action key={name} {...actionProps} />
    })
  return (
    <View style={[styles.header, {height: top + NAVIGATION_HEADER_HEIGHT}, hasBorder && styles.border]}>
      <Touchable {...hiddenFromScreenReaders} style={[styles.closeArea, {top}]} onPress={close}>
        <View style={styles.handle} />
      </Touchable>
      <View style={styles.row}>
        <View style={styles.side}>{renderActions(left, headerLeftActions)}</View>
        <View role="status" style={styles.middle}>
          <ArticleHeaderTitle titleType={middle} position={position} isSingleArticle={actionProps.isSingleArticle} />
        </View>
        <View style={[styles.side, styles.right]}>{renderActions(right, headerRightActions)}</View>
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  header: {justifyContent: 'flex-end', backgroundColor: tokens.ColorHeaderBackgroundcolor},
  border: {borderBottomWidth: 1, borderBottomColor: tokens.ColorBorderSeparator},
  closeArea: {position: 'absolute', alignSelf: 'center', width: 120, height: 15, paddingTop: 5, alignItems: 'center', zIndex: 1},
  handle: {width: 40, height: 5, borderRadius: 10, backgroundColor: tokens.ColorDragHandleBackgroundcolor},
  row: {flexDirection: 'row', alignItems: 'center', height: ARTICLE_VIEWER_HEADER_HEIGHT},
  side: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  middle: {flex: 3, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  right: {justifyContent: 'flex-end'},
}))
