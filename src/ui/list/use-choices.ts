import {useEffect, useEffectEvent, useState} from 'react'

import {usePolling} from '#/ui/use-polling'

const NONE: never[] = []

/**
 * Choices for the user; empty until they are loaded. An empty result is loaded again, with `isRepetition` set so that `load`
 * reports no second error.
 */
export function useChoices<Item>(load: (isRepetition: boolean) => Promise<Item[]>): Item[] {
  const [choices, setChoices] = useState<Item[]>()
  const start = useEffectEvent(() => load(false).then(setChoices))
  useEffect(() => void start(), [])
  usePolling(choices?.length === 0, () => load(true).then(setChoices))
  return choices ?? NONE
}
