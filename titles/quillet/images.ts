import type {ImageSourcePropType} from 'react-native'

/** Bundled images by the names that the configuration and the screens use. */
export const images: Record<string, ImageSourcePropType> = {
  'appIcon.png': require('./images/appIcon.png'),
  'cardList1ContentViewModalImage.png': require('./images/cardList1ContentViewModalImage.png'),
  'cardCollections.jpg': require('./images/cardCollections.jpg'),
  'darkModeDiscovery.png': require('./images/darkModeDiscovery.png'),
  'external-link-enrichment.png': require('./images/external-link-enrichment.png'),
  'link-enrichment.png': require('./images/link-enrichment.png'),
  'loadingLogo.png': require('./images/loadingLogo.png'),
  'noInternet.png': require('./images/noInternet.png'),
  'onboarding-articleViewer-phone.gif': require('./images/onboarding-articleViewer-phone.gif'),
  'onboarding-articleViewer-tablet.gif': require('./images/onboarding-articleViewer-tablet.gif'),
  'onboarding-pinchAndZoom-phone.gif': require('./images/onboarding-pinchAndZoom-phone.gif'),
  'onboarding-pinchAndZoom-tablet.gif': require('./images/onboarding-pinchAndZoom-tablet.gif'),
  'onboarding-swipeArticles-phone.gif': require('./images/onboarding-swipeArticles-phone.gif'),
  'onboarding-swipeArticles-tablet.gif': require('./images/onboarding-swipeArticles-tablet.gif'),
  'onboardingNotificationsOS.png': require('./images/onboardingNotificationsOS.png'),
  'onboardingReplica.png': require('./images/onboardingReplica.png'),
  'podcastsDiscovery.png': require('./images/podcastsDiscovery.png'),
  'replicaDiscovery.png': require('./images/replicaDiscovery.png'),
  'searchDiscovery.png': require('./images/searchDiscovery.png'),
  'splashLogo.png': require('./images/splashLogo.png'),
}
