import {StyleSheet, View} from 'react-native'

import {getSourceUri} from '#/core/file-system/app-paths'
import {Picture} from '#/ui/images/Picture'

/** The preview image of a promoted page: a page of the edition that is advertised between other pages. */
export const PageThumbnailInterstitialView = ({previewPath}: {previewPath: string}) => (
  <View style={StyleSheet.absoluteFill}>
    <Picture source={getSourceUri(previewPath)} resizeMode="contain" style={styles.picture} />
  </View>
)

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}})
