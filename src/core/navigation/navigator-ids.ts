export enum ENavigatorKey {
  MAIN = 'Main',
  TAB = 'Tab',
  KIOSK = 'Kiosk',
  SETTINGS = 'Settings',
  ONBOARDING = 'Onboarding',
  ROOT = 'Root',
}
