/** What a tapped link of a reader page does. */
export enum ESuggestedAction {
  OPEN_LINK_HANDLING = 'openThroughLinkHandling',
  OPEN_INAPP_BROWSER = 'openInAppBrowser',
  OPEN_EXTERNAL_BROWSER = 'openExternalBrowser',
  OPEN_ALB = 'openALB',
}
