import type {ProgressBarType} from './reader'

/** Article viewer, saved articles and search. */
export interface ArticlesConfig {
  articleViewer: {
    /** Whether the user can close the viewer with a double tap. */
    doubleTapToClose: boolean
    /** Whether the user swipes through the whole edition or only the current section. */
    contentSource: 'full' | 'section'
    progressBar: ByFormat<{type: ProgressBarType; isFullWidth: boolean}>
    header: ByFormat<ArticleHeaderSlots> & {border: boolean}
    /** The footer is hidden if it has neither actions nor a back button. */
    footer: ByFormat<{actions: ArticleFooterAction[]}> & {hasBackButton: boolean}
    adsInArticleViewer: {enabled: boolean}
    /** If set, the reader shows the page of the last viewed article after the article viewer is closed. */
    backNavigationBehavior?: 'navigateToSectionOnCurrentPage'
  }
  /** Article viewer for a single article that was opened without the rest of its edition. */
  singleArticleViewer: {header: ByFormat<ArticleHeaderSlots>}
  bookmarks: {
    header: {left: 'search' | 'empty'; middle: 'title' | 'empty'; right: 'search' | 'settings' | 'empty'}
    showLoginLinkWhenLoggedOut: boolean
  }
  /** Maps each line of a card to the field of the saved article or search result that it displays. */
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

/** Buttons around an article. The app's configuration uses these names. */
export type ArticleLeftAction = 'fontSize' | 'sharing' | 'close'
export type ArticleRightAction = ArticleLeftAction | 'tableOfContents'
export type ArticleFooterAction = 'fontSize' | 'sharing' | RegisteredAction
/** Buttons of the article viewer that other features provide. */
export const registeredActions = ['tts', 'playNext', 'bookmark'] as const
export type RegisteredAction = (typeof registeredActions)[number]

export enum SearchSortBy {
  RELEVANCE = 'relevance',
  NEWEST = 'date_desc',
  OLDEST = 'date_asc',
}

/** Pagination of search results before the first response. */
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
