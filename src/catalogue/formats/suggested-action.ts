/** What happens when the user presses a link on a page. */
export enum ESuggestedAction {
  OPEN_LINK_HANDLING = 'openThroughLinkHandling',
  OPEN_INAPP_BROWSER = 'openInAppBrowser',
  OPEN_EXTERNAL_BROWSER = 'openExternalBrowser',
  OPEN_ALB = 'openALB',
}
