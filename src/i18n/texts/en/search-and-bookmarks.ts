/**
 * Supplies the English wording for article search and for the list of saved articles, including
 * their failure messages. Both halves have an error group with some of the same keys, but the
 * meaning differs: search.error.noArticleFound says that a query matched nothing,
 * bookmarkCenter.error.noArticleFound that nothing has been saved yet. The keys
 * subscriptionNotSupported and subscriptionDoesNotSupport carry the same sentence, so an edit to
 * one needs the same edit to the other if they are to stay alike. The \n inside the search errors
 * starts a new line between the problem and the advice. Only firstResult has a slot, filled with
 * the article's title.
 */
export const searchAndBookmarksTexts = {
  search: {
    nav: {
      title: 'Search',
      buttons: {
        search: {
          label: 'Search',
          aLabel: 'Tap me to search for articles.',
        },
        close: {
          label: 'Close',
          aLabel: 'Tap me to get out of the search screen.',
        },
      },
    },
    inputPlaceHolder: 'Search for article',
    firstResult: 'First result: {{title}}',
    error: {
      userNotLoggedIn:
        'You need to be logged-in to access the content. \nPlease log-in with your account to be able to read the article.',
      noArticleFound: 'There are no results matching your search. \nPlease try again with an adjusted keyword.',
      fetchingError: 'Something went wrong. Please try again later.',
      noInternet: 'You are not connected to Internet. \nPlease connect to Internet to be able to search for articles.',
    },
  },
  bookmarkCenter: {
    nav: {
      title: 'Bookmark Center',
    },
    error: {
      title: 'Error',
      popupTitle: 'Error',
      userNotLoggedIn: 'You are not logged-in. To access your saved articles, please log-in with your account.',
      login: 'Log in',
      noArticleFound:
        "You don't have saved articles yet. Use the bookmark icon in the articles to save your favorite content and find it here.",
      fetchingError: 'Something went wrong. We could not retrieve the bookmark list.',
      needToBeLoggedIn: 'You need to be logged in to save articles.',
      pleaseLogInAgain: 'Something went wrong. Please log in again.',
      noPermission: 'You do not have permission to do this.',
      subscriptionNotSupported: "Your (apple/google) subscription doesn't support bookmarking",
      bookmarkNoLongerExists: 'This bookmark no longer exists.',
      tryAgain: 'Something went wrong. Please try again.',
      subscriptionDoesNotSupport: "Your (apple/google) subscription doesn't support bookmarking",
    },
    notification: {
      articleDeletionSucceeded: 'This article was successfully removed from your bookmarks.',
      articleDeletionFailed: 'Something went wrong. Please try again later.',
    },
    articleFrom: 'Article from',
  },
}
