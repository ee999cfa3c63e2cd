import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useSelector} from 'react-redux'

import {getCardlists} from '#/backend/card-lists/card-list-calls'
import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import type {CardListConfig} from '#/core/config/groups/navigation'
import {useOnReturnFromBackground} from '#/ui/navigation/screen-lifecycle'

import {useNetworkState} from './use-network-state'

interface Fetched {
  cardLists?: ExternalCardListsReply
  hasFailed?: boolean
}

/** The lists of a screen. They are passed by the caller, configured, or fetched. */
export function useCardLists(resource: CardListConfig['resource'], url?: string, given?: ExternalCardListsReply) {
  const {isConnected, isInternetReachable} = useNetworkState()
  const isOnline = isConnected === true && isInternetReachable === true
  const isOffline = isInternetReachable === false
  const subscriptionId = useSelector(selectSubscriptionId)
  const [fetched, setFetched] = useState<Fetched>({})
  const [isRefreshing, setRefreshing] = useState(false)
  const latestLoad = useRef(0)

  const ready = given ?? (typeof resource === 'string' ? undefined : resource)
  const cardLists = ready ?? fetched.cardLists

  async function load() {
    const number = ++latestLoad.current
    const next = await getCardlists(subscriptionId, url, String(resource), true).then(
      (reply): Fetched => ({cardLists: reply}),
      () => ({hasFailed: true}),
    )
    if (number !== latestLoad.current) return
    setFetched(next)
    setRefreshing(false)
  }

  const loadAtFirst = useEffectEvent(() => void load())
  const isWaiting = isOnline && !cardLists && !fetched.hasFailed
  useEffect(() => {
    if (isWaiting) loadAtFirst()
  }, [isWaiting])
  useOnReturnFromBackground(() => {
    if (isOnline && !ready) void load()
  })

  function refresh() {
    if (ready) return
    if (isOffline) setFetched({})
    if (!isOnline) return
    setRefreshing(true)
    void load()
  }

  const problem = fetched.hasFailed ? 'externalWebContent.error' : 'errors.noInternet'
  return {cardLists, problem: fetched.hasFailed || (isOffline && !cardLists) ? problem : undefined, isRefreshing, refresh}
}
