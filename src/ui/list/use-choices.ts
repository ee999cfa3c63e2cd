import {useEffect, useEffectEvent, useState} from 'react'

import {usePolling} from '#/ui/use-polling'

const NONE: never[] = []

/**
 * Loads choices for the user. Returns an empty list while they are loading. If there are none, calls `load` again every 5
 * seconds. `isRepetition` is then true, so that `load` doesn't report the same error again.
 */
export function useChoices<Item>(load: (isRepetition: boolean) => Promise<Item[]>): Item[] {
  const [choices, setChoices] = useState<Item[]>()
  const loadFirst = useEffectEvent(() => load(/* isRepetition */ false).then(setChoices))
  useEffect(() => void loadFirst(), [])
  usePolling(choices?.length === 0, () => load(/* isRepetition */ true).then(setChoices))
  return choices ?? NONE
}
