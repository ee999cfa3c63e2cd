import {useEffect} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'

import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {AdLabel} from '#/advertising/interstitials/AdLabel'
import {useInterstitialAdLabel} from '#/advertising/interstitials/use-interstitial-ad-label'
import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {Picture} from '#/ui/images/Picture'

import {createSourceField, LOGGER_ACTIONS, ScoreMediaLogger} from './log'
import {openAdvertiser} from './open-advertiser'
import {useScoreMediaStore} from './score-media-store'

/** An image advertisement. A press opens the advertiser's page. */
export function ScoreMediaAdView({interstitialId}: {interstitialId: string}) {
  const label = useInterstitialAdLabel(EAdvertisementsProvider.SCORE_MEDIA)
  const creative = useScoreMediaStore(({adRequestMap}) => adRequestMap.get(interstitialId))
  const {width, height} = useWindowDimensions()
  const isLandscape = width > height
  const isMissing = !creative
  useEffect(() => {
    if (!isMissing) return
    ScoreMediaLogger.warn({
      action: LOGGER_ACTIONS.AD_VIEW_RENDER,
      message: 'No ad request found in the store for the given interstitialId',
      debugInfo: {interstitialId},
      ...createSourceField('ScoreMediaAdView'),
    })
  }, [isMissing, interstitialId])
  if (!creative) return null
  const {imagePortrait, imageLandscape, clickUrl} = creative
  const image = isLandscape ? (imageLandscape ?? imagePortrait) : (imagePortrait ?? imageLandscape)
  return (
    <>
      <Touchable
        role="link"
        aria-label={t('viewer.interstitials.label')}
        activeOpacity={0.9}
        style={StyleSheet.absoluteFill}
        onPress={() => void openAdvertiser(clickUrl)}
      >
        <Picture source={{uri: image?.url}} resizeMode="contain" style={styles.picture} />
      </Touchable>
      <AdLabel {...label} />
    </>
  )
}

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}})
