import {View} from 'react-native'

export function HitArea({reach}: {reach: number}) {
  return <View style={{position: 'absolute', top: -reach, right: -reach, bottom: -reach, left: -reach}} />
}
