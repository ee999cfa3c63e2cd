import {createElement} from 'react'
// @ts-expect-error The types of this package aren't installed.
import {renderToStaticMarkup} from 'react-dom/server'
import {expect, test} from 'vitest'

import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {loadEdition} from '#/catalogue/open-edition/load-edition'
import {storePublicationManifestData} from '#/catalogue/stored-manifests'

import {usePublicationData} from './use-publication-data'

test('the first render already has an edition that was loaded before', async () => {
  await storePublicationManifestData('812', makeManifest())
  await loadEdition('812').data
  const Title = () =>
    usePublicationData({publicationId: '812', contentPackageId: '1', downloadToken: 'x'})?.manifest.publicationId
  expect(renderToStaticMarkup(createElement(Title))).toBe('812')
})
