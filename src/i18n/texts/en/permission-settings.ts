/**
 * Supplies the English wording for the notification, location, privacy, legal and browser
 * permission screens, as nested plain strings with no slots to fill. Under geolocation, permitted
 * and denied hold the body text and button for each state, while alerts holds separate dialogs
 * with a title, description and two buttons, so the two entries called denied have different
 * shapes. The \n\n pairs split a body into paragraphs: three for permitted, two for denied. The
 * hint about device settings is stored twice, in pushNotification.globalSettings and in
 * notificationPreference.permissionsWarning, so a change of wording has to be made in both to keep
 * them alike.
 */
export const permissionSettingsTexts = {
  pushNotification: {
    nav: {
      title: 'Notifications',
    },
    title: 'Notifications',
    content: {
      toggleAllSubscribedTopics: {
        title: 'Turn off notifications',
        content: 'Turn off all notifications. By doing this you will miss out on all alerts and updates.',
      },
    },
    globalSettings: {
      title: 'You need to turn on notifications in your device settings.',
      content: 'Turn on device permissions',
    },
  },
  notificationPreference: {
    title: 'Notifications',
    content: {
      enable: 'Notifications',
      description: 'Enable notifications to stay informed.',
    },
    permissionsWarning: {
      title: 'You need to turn on notifications in your device settings.',
      content: 'Turn on device permissions',
    },
  },
  geolocation: {
    title: 'Geolocation',
    permitted: {
      content:
        'Geolocation data is used to grant access to the app content at select locations offering on-site free access.\n\nYou have granted permission to share your geolocation data with the app.\n\nTo revoke access to your geolocation data, go to the app settings.',
      action: 'Go to app settings',
    },
    denied: {
      content:
        'Geolocation data is used to grant access to the app content at select locations offering on-site free access.\n\nPlease consent to sharing your geolocation data for access.',
      action: 'Share my geolocation data',
    },
    alerts: {
      denied: {
        title: 'You have denied location permissions',
        description: 'You can change this in the application settings on your device',
        close: 'Close',
        action: 'Go to app settings',
      },
      unavailable: {
        title: 'Your location permissions are unavailable',
        description:
          'We are unable to receive your location permissions at the moment. Please verify if your device supports the sharing of your location.',
        close: 'Close',
        action: 'Go to app settings',
      },
    },
  },
  browserPermissions: {
    title: "Your browser's settings",
    content: 'In a browser, permissions are set beside the address of the page.',
  },
  privacy: {
    title: 'Privacy policy',
    noInternet: 'You need to be connected to the internet to view the privacy policy',
  },
  legal: {
    title: 'Legal',
    noInternet: 'You need to be connected to the internet to view the legal documents',
  },
  cmp: {
    title: 'My privacy settings',
    noInternet: 'You need to be connected to the internet to view your privacy settings',
    error: {
      content: 'An error occurred. Please try again later.',
      title: 'Privacy settings error',
    },
  },
}
