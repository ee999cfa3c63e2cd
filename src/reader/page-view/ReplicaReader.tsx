import {useLayoutEffect, useRef, useState} from 'react'
import {type LayoutChangeEvent, StyleSheet, View} from 'react-native'

import type {ReplicaReaderProps} from './page-view.types'
import {SpreadDeck} from './SpreadDeck'
import type {Size} from './zoom'

/** The printed pages of an edition under the reader's hand: turning, zooming, tapping. Fills the room that it's given. */
export function ReplicaReader(props: ReplicaReaderProps) {
  const [view, setView] = useState<Size>()
  const take = ({width, height}: Size) => {
    if (width && height) setView(known => (known?.width === width && known.height === height ? known : {width, height}))
  }
  const room = useRef<View>(null)
  // The news of the layout comes frames later, and the first page with it.
  useLayoutEffect(() => {
    const {offsetWidth: width, offsetHeight: height} = room.current!
    take({width, height})
  }, [])
  return (
    <View ref={room} style={styles.room} onLayout={({nativeEvent}: LayoutChangeEvent) => take(nativeEvent.layout)}>
      {/* Another edition starts afresh. */}
      {view && props.publication.pages.length > 0 && <SpreadDeck key={props.publication.id} {...props} view={view} />}
    </View>
  )
}

const styles = StyleSheet.create({room: {flex: 1, overflow: 'hidden'}})
