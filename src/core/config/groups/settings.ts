export interface SettingsConfig {
  settings: {
    notificationPreferencesEnabled: boolean
    /** How long editions can be kept on the device. The user selects one of these options in the settings. */
    editionRetentionOptions: {period: 'day' | 'week' | 'month' | 'year'; count: number}[]
    /** Font scales in ascending order. */
    fontSizes: number[]
    /** Additional settings entries that open a web page. */
    additionalSettings: {title: string; uri: string}[]
  }
}

export const settingsDefaults: SettingsConfig = {
  settings: {
    notificationPreferencesEnabled: false,
    editionRetentionOptions: [1, 2, 7, 14, 28].map(count => ({period: 'day', count})),
    fontSizes: [0.5, 0.75, 0.83, 1, 1.25, 1.5, 2],
    additionalSettings: [],
  },
}
