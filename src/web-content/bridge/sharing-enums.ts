/** The result of a share request, as sent to the hosted page. */
export enum EExternalWebContentArticleSharing {
  SUCCESS = 'SUCCESS',
  ERROR = 'ERROR',
}
