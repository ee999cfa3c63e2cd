import {Platform, StyleSheet, Text, View} from 'react-native'

import {getPreloadedAd} from './native-ads'

type NativeAdViewProps = {
  adUnitId: string
  /** Size of a banner, such as "300x250". Other formats fill the view. */
  adSize?: string
  showDebugInfo: boolean
}

const SERIF = Platform.OS === 'android' ? 'serif' : 'Georgia'

/** Lower banners have no space for the text below the claim. */
const MIN_FULL_HEIGHT = 200

const houseAds = [
  {
    claim: 'Room to let',
    text: 'Quiet neighbours, fine views, and every morning a full house.',
    backgroundColor: '#24443c',
    color: '#f7edd6',
  },
  {
    claim: 'Say it in good company',
    text: 'This place is kept for advertisers with something to say.',
    backgroundColor: '#743a2b',
    color: '#fdeedd',
  },
  {
    claim: 'You have read this far',
    text: 'So will the people who ought to know about your shop.',
    backgroundColor: '#2c3d5b',
    color: '#fbf0d9',
  },
]

/** Selects the same ad for the same ad unit each time. */
const chooseHouseAd = (adUnitId: string) => {
  const sumOfCodes = [...adUnitId].reduce((sum, letter) => sum + letter.charCodeAt(0), 0)
  return houseAds[sumOfCodes % houseAds.length]!
}

function readSize(adSize = '') {
  const [, width, height] = /^(\d+)x(\d+)$/.exec(adSize) ?? []
  return width && height ? {width: Number(width), height: Number(height)} : undefined
}

/** Mock of the native view "OrbelRnGamView". Displays a house ad in the requested size. */
export function NativeAdView({adUnitId, adSize, showDebugInfo}: NativeAdViewProps) {
  const ad = getPreloadedAd(adUnitId)
  if (!ad) return null
  const size = readSize(adSize)
  const {claim, text, backgroundColor, color} = chooseHouseAd(adUnitId)
  const isCompact = size !== undefined && size.height < MIN_FULL_HEIGHT
  return (
    <View style={styles.container}>
      <View style={[styles.ad, isCompact && styles.compactAd, size ?? styles.full, {backgroundColor}]}>
        <Text style={[styles.claim, isCompact && styles.compactClaim, {color}]}>{claim}</Text>
        {!isCompact && <View style={[styles.line, {backgroundColor: color}]} />}
        {!isCompact && <Text style={[styles.text, {color}]}>{text}</Text>}
        {showDebugInfo && <Text style={[styles.debug, {color}]}>{JSON.stringify(ad, null, 1)}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  container: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
  ad: {maxWidth: '100%', maxHeight: '100%', overflow: 'hidden', justifyContent: 'center', padding: 32},
  full: {width: '100%', height: '100%', paddingHorizontal: '12%'},
  compactAd: {padding: 12},
  claim: {fontFamily: SERIF, fontSize: 40, lineHeight: 44, fontWeight: '700'},
  compactClaim: {fontSize: 20, lineHeight: 24},
  line: {width: 56, height: 2, marginVertical: 20, opacity: 0.6},
  text: {fontFamily: SERIF, fontSize: 18, lineHeight: 26, maxWidth: 420},
  debug: {position: 'absolute', left: 8, bottom: 8, fontSize: 10, opacity: 0.7},
})
