import {View} from 'react-native'

import {Touchable} from '#/ui/buttons/Touchable'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings} from '#/ui/theme/theme-context'

import {type ArticleState, ArticleStateIcon} from './ArticleStateIcon'
import type {getArticleTexts} from './article-texts'

type Props = ReturnType<typeof getArticleTexts> & ArticleState & {onOpen: () => void}

/** An article in a list, with its texts and a button. */
export function SavedArticleCard({onOpen, title, superTitle, introduction, date, tag, ...iconProps}: Props) {
  const styles = useStyles()
  const {tags} = useComponentSettings().components.savedArticleCard
  // Without a button, only a spinner appears here, during a download. It covers the texts, so that they can use the full width.
  const hasButton = Boolean(iconProps.onDelete || iconProps.onBookmark)
  return (
    <View style={styles.card}>
      <Touchable testID="SavedArticle" style={styles.texts} onPress={onOpen}>
        <DefaultText text={superTitle} numberOfLines={1} style={styles.superTitle} />
        <DefaultText text={title} style={styles.title} />
        <DefaultText text={introduction} numberOfLines={3} style={styles.introduction} />
        <View style={styles.foot}>
          {tags.enabled && <DefaultText text={tag} style={styles.tag} />}
          <DefaultText text={date} style={styles.date} />
        </View>
      </Touchable>
      <View style={hasButton ? styles.buttonColumn : styles.spinnerAboveTexts}>
        <ArticleStateIcon {...iconProps} />
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts, fontSizes, lineHeights, weights}, componentSettings) => {
  const {superTitle, tags, deleteIcon} = componentSettings.components.savedArticleCard
  return {
    card: {
      flexDirection: 'row',
      gap: margins.s,
      paddingHorizontal: tokens.AlignmentSavedArticleCardTouchContainerPaddingHorizontal,
      backgroundColor: tokens.ColorSavedArticleCardTouchContainerBackgroundcolor,
      borderRadius: tokens.SizeSavedArticleCardBorderRadius,
    },
    texts: {flex: 1, paddingVertical: margins.m},
    superTitle: {
      marginBottom: margins.xxs,
      color: tokens.ColorSavedArticleCardSuperTitleText,
      fontFamily: superTitle.fontFamily,
      fontSize: fontSizes.xs,
      lineHeight: lineHeights.xs,
      letterSpacing: tokens.SizeSavedArticleCardSuperTitleLetterSpacing,
      textTransform: superTitle.textTransform,
    },
    title: {
      color: tokens.ColorSavedArticleCardTitleText,
      fontFamily: fonts.headerTitle,
      fontSize: tokens.SizeSavedArticleCardTitleFontSize,
      fontWeight: weights.bold,
      letterSpacing: tokens.SizeSavedArticleCardTitleLetterSpacing,
    },
    introduction: {
      marginTop: margins.xxs,
      color: tokens.ColorSavedArticleCardIntroductionText,
      fontSize: fontSizes.s,
      lineHeight: lineHeights.m,
      letterSpacing: tokens.SizeSavedArticleCardIntroductionLetterSpacing,
    },
    foot: {flexDirection: 'row', alignItems: 'center', gap: margins.s, marginTop: margins.xs},
    tag: {
      paddingHorizontal: tokens.SizeSavedArticleCardTagPaddingHorizontal,
      paddingVertical: tokens.SizeSavedArticleCardTagPaddingVertical,
      color: tokens.ColorSavedArticleCardTagText,
      backgroundColor: tokens.ColorSavedArticleCardTagBackgroundcolor,
      fontFamily: tags.fontFamily,
      fontSize: tokens.SizeSavedArticleCardTagFontSize,
      letterSpacing: tokens.SizeSavedArticleCardTagLetterSpacing,
      textTransform: tags.textTransform,
    },
    date: {
      color: tokens.ColorSavedArticleCardDateText,
      fontSize: tokens.SizeSavedArticleCardDateTextFontSize,
      lineHeight: lineHeights.xs,
    },
    spinnerAboveTexts: {position: 'absolute', top: margins.m, right: margins.m},
    buttonColumn: {width: 30, alignSelf: deleteIcon.alignSelf, alignItems: 'center'},
  }
})
