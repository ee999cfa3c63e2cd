import type {ProgressBarType} from './reader'

/** Article viewer, saved articles and search. */
export interface ArticlesConfig {
  articleViewer: {
    /** The reader may close the viewer by a double tap. */
    doubleTapToClose: boolean
    /** Swipe through the whole edition or the current section. */
    contentSource: 'full' | 'section'
    progressBar: ByFormat<{type: ProgressBarType; isFullWidth: boolean}>
    header: ByFormat<ArticleHeaderSlots> & {border: boolean}
    /** Without actions and back button there is no footer. */
    footer: ByFormat<{actions: ArticleFooterAction[]}> & {hasBackButton: boolean}
    adsInArticleViewer: {enabled: boolean}
    /** On closing, the reader moves to the page of the last article shown. */
    backNavigationBehavior?: 'navigateToSectionOnCurrentPage'
  }
  /** An article opened on its own. */
  singleArticleViewer: {header: ByFormat<ArticleHeaderSlots>}
  bookmarks: {
    header: {left: 'search' | 'empty'; middle: 'title' | 'empty'; right: 'search' | 'settings' | 'empty'}
    showLoginLinkWhenLoggedOut: boolean
  }
  /** Member of a saved article or search hit that fills each line of its card. */
  savedCard: {superTitle: string; title: string; subTitle: string; tag: string; date: string}
  search: {queryParams: {sortBy: SearchSortBy}}
}

interface ByFormat<Value> {
  print: Value
  digital: Value
}

export interface ArticleHeaderSlots {
  left: ArticleLeftAction[]
  middle: 'pageProgress' | 'sectionProgress' | 'section' | 'empty'
  right: ArticleRightAction[]
}

/** Buttons around an article, by the names that a title's configuration uses. */
export type ArticleLeftAction = 'fontSize' | 'sharing' | 'close'
export type ArticleRightAction = ArticleLeftAction | 'tableOfContents'
export type ArticleFooterAction = 'fontSize' | 'sharing' | BroughtAction
/** Other parts than the viewer bring these. */
export const broughtActions = ['tts', 'playNext', 'bookmark'] as const
export type BroughtAction = (typeof broughtActions)[number]

export enum SearchSortBy {
  RELEVANCE = 'relevance',
  NEWEST = 'date_desc',
  OLDEST = 'date_asc',
}

/** First page of a search result list. */
export const defaultPagination = {page: 1, pageSize: 10, totalPages: 1}

const byFormat = <Value>(value: () => Value): ByFormat<Value> => ({print: value(), digital: value()})

export const articlesDefaults: ArticlesConfig = {
  articleViewer: {
    doubleTapToClose: false,
    contentSource: 'full',
    progressBar: byFormat(() => ({type: 'continuous', isFullWidth: true})),
    header: {...byFormat(() => ({left: ['close'], middle: 'pageProgress', right: []})), border: false},
    footer: {...byFormat(() => ({actions: ['tts', 'fontSize', 'sharing']})), hasBackButton: false},
    adsInArticleViewer: {enabled: false},
  },
  singleArticleViewer: {header: byFormat(() => ({left: ['close'], middle: 'empty', right: []}))},
  bookmarks: {header: {left: 'empty', middle: 'title', right: 'search'}, showLoginLinkWhenLoggedOut: false},
  savedCard: {superTitle: 'section', title: 'title', subTitle: 'summary', tag: 'section', date: 'publicationDate'},
  search: {queryParams: {sortBy: SearchSortBy.RELEVANCE}},
}
