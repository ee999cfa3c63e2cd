import {useEffect, useEffectEvent, useState} from 'react'

import {useRepetition} from '#/ui/use-repetition'

const NONE: never[] = []

/** What the reader can choose from, empty until it is known. A list that couldn't be had is asked for again, without a word. */
export function useChoices<Item>(load: (isRepetition: boolean) => Promise<Item[]>): Item[] {
  const [choices, setChoices] = useState<Item[]>()
  const start = useEffectEvent(() => load(false).then(setChoices))
  useEffect(() => void start(), [])
  useRepetition(choices?.length === 0, () => load(true).then(setChoices))
  return choices ?? NONE
}
