import {type ReactNode, useState} from 'react'
import {ActivityIndicator} from 'react-native'

import {checkLocationPermissions, type PermissionAnswer, requestLocationPermissions} from '#/backend/downloads/position'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {Button} from '#/ui/buttons/Button'
import {GeolocationDeniedIcon, GeolocationPermittedIcon} from '#/ui/icons/icons'
import {CenteredWrap, ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {openDeviceSettings} from '#/ui/widgets/open-device-settings'

const getText = (name: string) => t(`settings.geolocation.${name}`, {appName: config.appName})

/** Displays whether the app may use the device's location, and lets the user change this. */
export default function GeolocationSettings() {
  const [currentGeoPermission, setPermission] = useState<PermissionAnswer>()
  useWillFocus(() => {
    reportEvent(EAnalyticsEvent.OPENED_GEOLOCATION_SETTINGS)
    void checkLocationPermissions().then(setPermission)
  })
  const changePermission = async () => {
    reportEvent(EAnalyticsEvent.CLICKED_CHANGE_LOCATION_PERMISSIONS, {currentGeoPermission})
    // Apps can't revoke their own permissions, so the user must do this in the system settings.
    if (currentGeoPermission === 'granted') return openDeviceSettings()
    const newLocationPermissions = await requestLocationPermissions()
    setPermission(newLocationPermissions)
    reportEvent(EAnalyticsEvent.REQUESTED_LOCATION_PERMISSIONS, {newLocationPermissions})
  }

  if (!currentGeoPermission) {
    return (
      <CenteredWrap style={{flex: 1}}>
        <ActivityIndicator />
      </CenteredWrap>
    )
  }
  const isGranted = currentGeoPermission === 'granted'
  const textKey = isGranted ? 'permitted' : 'denied'
  return (
    <ScrollWrap>
      <SettingsSection>
        <GeolocationSection
          icon={isGranted ? <GeolocationPermittedIcon /> : <GeolocationDeniedIcon />}
          description={getText(`${textKey}.content`)}
          buttonText={getText(`${textKey}.action`)}
          buttonAction={() => void changePermission()}
        />
      </SettingsSection>
    </ScrollWrap>
  )
}

interface SectionProps {
  icon: ReactNode
  description: string
  buttonText: string
  buttonAction: () => void
}

function GeolocationSection({icon, description, buttonText, buttonAction}: SectionProps) {
  const styles = useStyles()
  return (
    <CenteredWrap style={styles.card}>
      {icon}
      <DefaultText text={description} style={styles.text} />
      <Button onPress={buttonAction}>{buttonText}</Button>
    </CenteredWrap>
  )
}

const useStyles = makeStyles(({margins, fontSizes, lineHeights}) => ({
  card: {padding: margins.m, gap: margins.l},
  text: {textAlign: 'center', fontSize: fontSizes.s, lineHeight: lineHeights.m},
}))
