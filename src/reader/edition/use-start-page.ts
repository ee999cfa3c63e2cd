import {useIsFocused, useNavigation} from '@react-navigation/native'
import {useEffect, useState} from 'react'

/** A request to show a page. A new object is a new request, even for the same page. */
export interface StartPage {
  pageIndex: number
}

/** Milliseconds after the return to the screen. Its transition must end before it moves to another page. */
const AFTER_RETURN = 600

export interface StartPageParams {
  startPageIndex?: number
  navigatedFromTableOfContents?: boolean
}

export function useStartPage({startPageIndex = 0, navigatedFromTableOfContents}: StartPageParams) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const [start, setStart] = useState<StartPage>({pageIndex: startPageIndex})
  const moveTo = (pageIndex: number) => setStart({pageIndex})

  useEffect(() => {
    if (!isFocused || !navigatedFromTableOfContents) return
    navigation.setParams({navigatedFromTableOfContents: false})
    setTimeout(() => setStart({pageIndex: startPageIndex}), AFTER_RETURN)
  }, [isFocused, navigatedFromTableOfContents, startPageIndex, navigation])

  return {start, moveTo}
}
