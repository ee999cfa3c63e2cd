import {useLayoutEffect, useRef, useState} from 'react'
import {type LayoutChangeEvent, StyleSheet, View} from 'react-native'

import type {ReplicaReaderProps} from './page-view.types'
import {SpreadDeck} from './SpreadDeck'
import type {Size} from './zoom'

/** The printed pages of an edition, with gestures for turning, zooming and tapping. Fills its container. */
export function ReplicaReader(props: ReplicaReaderProps) {
  const [view, setView] = useState<Size>()
  const take = ({width, height}: Size) => {
    if (width && height) setView(known => (known?.width === width && known.height === height ? known : {width, height}))
  }
  const room = useRef<View>(null)
  // Measures here, because `onLayout` is called some frames later and would delay the first page.
  useLayoutEffect(() => {
    const {offsetWidth: width, offsetHeight: height} = room.current!
    take({width, height})
  }, [])
  return (
    <View ref={room} style={styles.room} onLayout={({nativeEvent}: LayoutChangeEvent) => take(nativeEvent.layout)}>
      {/* The `key` remounts the pages if another edition is opened. */}
      {view && props.publication.pages.length > 0 && <SpreadDeck key={props.publication.id} {...props} view={view} />}
    </View>
  )
}

const styles = StyleSheet.create({room: {flex: 1, overflow: 'hidden'}})
