import {useEffect, useState} from 'react'
import {View} from 'react-native'

import {config} from '#/core/config/config'
import type {OnDeviceWebappManifest} from '#/core/config/groups/web-content'
import {getCustomManifestUrl, resetCustomManifestUrl, storeCustomManifestUrl} from '#/core/device-keys/custom-manifest-urls'
import {alert} from '#/core/failures/alert'
import {getActiveOnDeviceWebappEnvironment} from '#/core/remote-config/on-device-webapps'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {TextButton} from '#/ui/buttons/TextButton'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {StyledInput} from '#/ui/widgets/StyledInput'

import {updateManifest} from './update-manifest'
import {useActiveVersion, useLatestVersion} from './use-versions'
import type {FoundVersion} from './versions'

async function readManifest(moduleKey: string): Promise<Partial<OnDeviceWebappManifest>> {
  const customUrl = await getCustomManifestUrl(moduleKey)
  const information = await RemoteConfigService.getOnDeviceWebappInformation()
  const manifest = information.get(moduleKey)?.get(getActiveOnDeviceWebappEnvironment(moduleKey) ?? '')
  return manifest ? {...manifest, url: customUrl || manifest.url} : {}
}

/** How much data web pages may store in the app. 0 means none. */
const {allottedSpaceMb: pageStorageLimitMb} = config.sharedStorage

const isConfigurationComplete = ({url, publicKey}: Partial<OnDeviceWebappManifest>) =>
  !!url && !!publicKey && !!pageStorageLimitMb

function alertMissingConfiguration({url, publicKey}: Partial<OnDeviceWebappManifest>) {
  const lines = [
    'Please verify that all required information below is configured correctly',
    '',
    `url: ${url || 'no url configured'}`,
    `public key: ${publicKey ? 'available' : 'unavailable'}`,
    `alloted space: ${pageStorageLimitMb}`,
  ]
  alert('could not trigger download', lines.join('\n'))
}

const describeVersion = (version: FoundVersion | null) => (version ? `${version.etag} ${version.downloadStage}` : '')

/** Lets developers download another version of the on-device web app by entering the URL of its manifest. */
export function DebugEngineUpdateForm({moduleKey}: {moduleKey: string}) {
  const styles = useStyles()
  const [manifest, setManifest] = useState<Partial<OnDeviceWebappManifest>>({})
  const latestVersion = useLatestVersion()
  const activeVersion = useActiveVersion()
  useEffect(() => void readManifest(moduleKey).then(setManifest), [moduleKey])
  const {url = ''} = manifest

  const handleUpdate = () => {
    storeCustomManifestUrl(url, moduleKey)
    if (isConfigurationComplete(manifest)) void updateManifest()
    else alertMissingConfiguration(manifest)
  }
  const handleReset = async () => {
    resetCustomManifestUrl(moduleKey)
    setManifest(await readManifest(moduleKey))
    void updateManifest()
  }
  return (
    <View style={styles.form}>
      <StyledInput
        label="Edit url to engine"
        value={url}
        autoCapitalize="none"
        onChangeText={text => setManifest({...manifest, url: text})}
      />
      <DefaultText style={styles.line} text={`latest: ${describeVersion(latestVersion)}`} />
      <DefaultText style={styles.line} text={`active: ${describeVersion(activeVersion)}`} />
      <View style={styles.buttons}>
        <TextButton onClick={handleUpdate}>Update Manifest</TextButton>
        <TextButton onClick={handleReset}>Reset Manifest URL</TextButton>
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, fontSizes, margins}) => ({
  form: {paddingHorizontal: margins.s, paddingBottom: margins.s},
  line: {color: tokens.ColorTextSubdued, fontSize: fontSizes.xs},
  buttons: {flexDirection: 'row', gap: margins.m},
}))
