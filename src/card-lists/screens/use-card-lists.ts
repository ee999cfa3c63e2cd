import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useSelector} from 'react-redux'

import {getCardlists} from '#/backend/card-lists/card-list-calls'
import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import type {CardListConfig} from '#/core/config/groups/navigation'
import {t} from '#/i18n/translate'
import {useOnReturnFromBackground} from '#/ui/navigation/screen-life'

import {useNetworkState} from './use-network-state'

interface Shown {
  cardLists?: ExternalCardListsReply
  error?: {title: string; description: string}
}

const failureOf = (path: string): Shown => ({error: {title: t(`${path}.title`), description: t(`${path}.content`)}})

/** A reader who comes back off line keeps what is shown. */
type Cause = 'visit' | 'pull' | 'return'

/** The lists of a screen: handed to it, configured, or fetched. */
export function useCardLists(resource: CardListConfig['resource'], url?: string, given?: ExternalCardListsReply) {
  const {isConnected, isInternetReachable} = useNetworkState()
  const subscriptionId = useSelector(selectSubscriptionId)
  const [shown, setShown] = useState<Shown>({})
  const [isRefreshing, setRefreshing] = useState(false)
  const latestLoad = useRef(0)

  function show(next: Shown) {
    setShown(next)
    setRefreshing(false)
  }

  async function load(cause: Cause) {
    const configured = typeof resource === 'string' ? undefined : (resource as ExternalCardListsReply)
    const ready = given ?? configured
    if (ready) return show({cardLists: ready})
    if (isConnected && isInternetReachable) {
      const number = ++latestLoad.current
      setRefreshing(cause === 'pull')
      const next = await getCardlists(subscriptionId, url, String(resource)).then(
        (cardLists): Shown => ({cardLists}),
        () => failureOf('externalWebContent.error'),
      )
      if (number === latestLoad.current) show(next)
    } else if (cause !== 'return' && isConnected === false && isInternetReachable === false) {
      show(failureOf('errors.noInternet'))
    }
  }

  const visit = useEffectEvent(() => void load('visit'))
  const isEmpty = !shown.cardLists && !shown.error
  useEffect(() => {
    // eslint-disable-next-line react-hooks/set-state-in-effect -- goes with the next change
    if (isEmpty) visit()
  }, [isEmpty, isConnected, isInternetReachable, subscriptionId])
  useOnReturnFromBackground(() => void load('return'))

  return {...shown, isRefreshing, updateData: load}
}
