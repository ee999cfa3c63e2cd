import {EPlatformOnboardingItemName, type DiscoveryItem, type OnboardingType} from '#/core/config/groups/introductions'
import {EAppRouteName} from '#/core/navigation/routes'

const onDevice = (name: string) => ({phone: `onboarding-${name}-phone.gif`, tablet: `onboarding-${name}-tablet.gif`})

export const onboardingTypes: Record<'default' | 'replicaTutorial', OnboardingType> = {
  default: {
    items: [{name: EPlatformOnboardingItemName.NOTIFICATION_OS_SETTINGS, image: 'onboardingNotificationsOS.png'}],
    skippable: true,
    header: {left: 'empty', middle: 'logo'},
  },
  replicaTutorial: {
    items: [
      {name: 'StaticReplicaReader', image: {phone: 'onboardingReplica.png', tablet: 'onboardingReplica.png'}},
      {name: 'StaticArticleViewer', image: onDevice('articleViewer')},
      {name: 'StaticPinchAndZoom', image: onDevice('pinchAndZoom')},
      {name: 'StaticSwipeArticles', image: onDevice('swipeArticles')},
    ],
    skippable: false,
    header: {left: 'empty', middle: 'logo'},
    destination: 'currentRoute',
    showTitle: true,
  },
}

const discoveryItem = (name: string, primaryButtonNavigationRoute: EAppRouteName): DiscoveryItem => ({
  title: `discovery.${name}.title`,
  description: `discovery.${name}.description`,
  primaryButtonText: `discovery.${name}.explore`,
  secondaryButtonText: `discovery.${name}.close`,
  image: `${name}.png`,
  primaryButtonNavigationRoute,
})

export const discovery = {
  current: ['podcastsDiscovery', 'darkMode', 'searchDiscovery', 'replica'],
  modals: {
    podcastsDiscovery: discoveryItem('podcastsDiscovery', EAppRouteName.EXTERNAL_WEB_CONTENT_PODCAST),
    darkMode: discoveryItem('darkModeDiscovery', EAppRouteName.SETTINGS_STACK_NAVIGATOR),
    searchDiscovery: {
      ...discoveryItem('searchDiscovery', EAppRouteName.EXTERNAL_WEB_CONTENT_SEARCH),
      imageMaxHeight: {tablet: 250, phone: 250},
    },
    replica: discoveryItem('replicaDiscovery', EAppRouteName.KIOSK_STACK_NAVIGATOR),
  },
}
