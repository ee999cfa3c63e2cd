import {useIsFocused, useNavigation} from '@react-navigation/native'
import {useEffect, useState} from 'react'

/** A page that the reader is asked to show. A new request counts also when it names the same page. */
export interface StartPage {
  pageIndex: number
}

/** The screen has to stand still again before it moves. */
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
