import {StyleSheet, View} from 'react-native'

import {LOADING_IMAGE_FILENAME} from '#/core/constants'
import {getAssetPath} from '#/core/file-system/app-paths'
import {PackagedImage} from '#/ui/PackagedImage'

/** What stands from the first moment; the page itself shows the same before any script has run (scripts/build-web.ts). */
export const StartPicture = () => (
  <View style={styles.page}>
    <PackagedImage path={getAssetPath(LOADING_IMAGE_FILENAME)} style={styles.logo} />
  </View>
)

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#ffffff'},
  logo: {width: 72, height: 72},
})
