import {useRoute} from '@react-navigation/native'
import {createNativeStackNavigator} from '@react-navigation/native-stack'

import {EAppRouteName} from '#/core/navigation/routes'
import {stackOptions} from '#/ui/navigation/stack-options'

import {Bookmarks} from './BookmarksScreen'

const NAVIGATOR_ID = 'Bookmarks'
const Stack = createNativeStackNavigator()

/** The saved articles, in their own tab or in the tab of the kiosk. */
export default function BookmarksStackNavigator() {
  const {params} = useRoute()
  return (
    <Stack.Navigator id={NAVIGATOR_ID} screenOptions={stackOptions}>
      <Stack.Screen name={EAppRouteName.BOOKMARKS} component={Bookmarks} initialParams={{...params}} />
    </Stack.Navigator>
  )
}
