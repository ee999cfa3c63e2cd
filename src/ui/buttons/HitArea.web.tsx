import {View} from 'react-native'

export function HitArea({hitSlop}: {hitSlop: number}) {
  return <View style={{position: 'absolute', top: -hitSlop, right: -hitSlop, bottom: -hitSlop, left: -hitSlop}} />
}
