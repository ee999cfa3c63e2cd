import {expect, test} from 'vitest'

import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {storePublicationManifestData} from '#/catalogue/stored-manifests'
import {keyValueStore} from '#/platform/key-value-store'

import {loadEdition, reloadEdition} from './load-edition'

const publicationAssets = [{id: '4.2', type: EAssetType.NG_READER_ZIP}]
const makeVersion = (issueVersion: number) => makeManifest({issueVersion, publicationAssets})

test('reads an edition again if another window has replaced it', async () => {
  await storePublicationManifestData('812', makeVersion(1))
  await loadEdition('812').data
  const [key = ''] = await keyValueStore.getAllKeys()
  await keyValueStore.setItem(key, JSON.stringify(makeVersion(2)))
  expect(await reloadEdition('812', 1).manifest).toHaveProperty('issueVersion', 1)
  expect(await reloadEdition('812', 2).manifest).toHaveProperty('issueVersion', 2)
})
