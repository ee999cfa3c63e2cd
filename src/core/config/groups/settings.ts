export interface SettingsConfig {
  settings: {
    notificationPreferencesEnabled: boolean
    /** Choices of the editions pane. */
    editionRetentionOptions: {period: 'day'; count: number}[]
    /** Text scales, smallest first. */
    fontSizes: number[]
    /** Extra entries that open a page. */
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
