import {StyleSheet, View} from 'react-native'

const lines = Array.from({length: 9}, (_, index) => `${(index + 1) * 10}%` as const)

/** Debug lines that divide the page into tenths. */
export function DebugGrid() {
  return lines.map(offset => (
    <View key={offset} style={StyleSheet.absoluteFill}>
      <View style={[styles.line, {left: offset, top: 0, bottom: 0, width: 1}]} />
      <View style={[styles.line, {top: offset, left: 0, right: 0, height: 1}]} />
    </View>
  ))
}

const styles = StyleSheet.create({line: {position: 'absolute', backgroundColor: 'rgba(255, 0, 80, 0.5)'}})
