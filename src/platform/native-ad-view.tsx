import {Platform, StyleSheet, Text, View} from 'react-native'

import {getPreloadedAd} from './native-ads'

type NativeAdViewProps = {
  adUnitId: string
  /** Size of a banner, such as "300x250". Other formats fill the view. */
  adSize?: string
  showDebugInfo: boolean
}

const SERIF = Platform.OS === 'android' ? 'serif' : 'Georgia'

const houseAds = [
  {
    claim: 'Room to let',
    small: 'Quiet neighbours, fine views, and every morning a full house.',
    ground: '#24443c',
    ink: '#f7edd6',
  },
  {
    claim: 'Say it in good company',
    small: 'This place is kept for advertisers with something to say.',
    ground: '#743a2b',
    ink: '#fdeedd',
  },
  {
    claim: 'You have read this far',
    small: 'So will the people who ought to know about your shop.',
    ground: '#2c3d5b',
    ink: '#fbf0d9',
  },
]

/** Selects the same ad for the same ad unit each time. */
const chooseHouseAd = (adUnitId: string) =>
  houseAds[[...adUnitId].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % houseAds.length]!

function readSize(adSize = '') {
  const [, width, height] = /^(\d+)x(\d+)$/.exec(adSize) ?? []
  return width && height ? {width: Number(width), height: Number(height)} : undefined
}

/** Mock of the native view "OrbelRnGamView". Displays a house ad in the requested size. */
export function NativeAdView({adUnitId, adSize, showDebugInfo}: NativeAdViewProps) {
  const ad = getPreloadedAd(adUnitId)
  if (!ad) return null
  const size = readSize(adSize)
  const {claim, small, ground, ink} = chooseHouseAd(adUnitId)
  const isSmall = size !== undefined && size.height < 200
  return (
    <View style={styles.middle}>
      <View style={[styles.ad, isSmall && styles.smallAd, size ?? styles.full, {backgroundColor: ground}]}>
        <Text style={[styles.claim, isSmall && styles.smallClaim, {color: ink}]}>{claim}</Text>
        {!isSmall && <View style={[styles.rule, {backgroundColor: ink}]} />}
        {!isSmall && <Text style={[styles.small, {color: ink}]}>{small}</Text>}
        {showDebugInfo && <Text style={[styles.debug, {color: ink}]}>{JSON.stringify(ad, null, 1)}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  middle: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
  ad: {maxWidth: '100%', maxHeight: '100%', overflow: 'hidden', justifyContent: 'center', padding: 32},
  full: {width: '100%', height: '100%', paddingHorizontal: '12%'},
  smallAd: {padding: 12},
  claim: {fontFamily: SERIF, fontSize: 40, lineHeight: 44, fontWeight: '700'},
  smallClaim: {fontSize: 20, lineHeight: 24},
  rule: {width: 56, height: 2, marginVertical: 20, opacity: 0.6},
  small: {fontFamily: SERIF, fontSize: 18, lineHeight: 26, maxWidth: 420},
  debug: {position: 'absolute', left: 8, bottom: 8, fontSize: 10, opacity: 0.7},
})
