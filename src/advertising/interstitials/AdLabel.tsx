import {StyleSheet, View} from 'react-native'

import {DefaultText} from '#/ui/text/DefaultText'

export interface AdLabelProps {
  /** If undefined, no label is displayed. */
  labelText?: string
  labelStyle?: {backgroundColor: string; color: string; padding: number; margin: number; borderRadius: number}
}

/** A label in the top right corner that marks an advertisement. */
export function AdLabel({labelText, labelStyle}: AdLabelProps) {
  if (!labelText) return null
  const {color, ...boxStyle} = labelStyle ?? {}
  return (
    <View style={[styles.corner, boxStyle]}>
      <DefaultText text={labelText} style={[styles.text, {color}]} />
    </View>
  )
}

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: 0, right: 0, pointerEvents: 'none'},
  text: {fontSize: 12, lineHeight: 16},
})
