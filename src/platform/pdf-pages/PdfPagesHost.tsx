import {StyleSheet, View} from 'react-native'

import {files} from '#/platform/files'
import {webViewTasks} from './pdf-pages'
import PdfDrawingPage from './PdfDrawingPage'

const readFile = (uri: string) => files.readBase64(uri)
const dom = {useExpoDOMWebView: false, scrollEnabled: false}

/** The place where phones draw PDF pages; it has to stand somewhere on the screen. */
export function PdfPagesHost() {
  return (
    <View style={styles.corner} aria-hidden>
      <PdfDrawingPage takeTask={webViewTasks.takeTask} readFile={readFile} deliver={webViewTasks.deliver} dom={dom} />
    </View>
  )
}

const styles = StyleSheet.create({
  corner: {position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden', pointerEvents: 'none'},
})
