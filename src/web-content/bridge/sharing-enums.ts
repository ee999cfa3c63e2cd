/** The result of a share request, as sent to the web page. */
export enum EExternalWebContentArticleSharing {
  SUCCESS = 'SUCCESS',
  ERROR = 'ERROR',
}
