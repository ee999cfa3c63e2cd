/**
 * Runs in the page before the app starts. Records for each React commit how many components rendered, and which publication
 * cards.
 */
export function watchCards() {
  interface Fiber {
    child: Fiber | null
    sibling: Fiber | null
    alternate: Fiber | null
    flags: number
    tag: number
    memoizedProps: {publication?: {publicationId: string; segment?: string}; cardType?: object} | null
  }
  const FUNCTION_TAGS = [0, 11, 14, 15]
  const PERFORMED_WORK = 1

  const changes: string[][] = []
  const counts: number[] = []
  Object.assign(window, {drawnCards: changes, drawnComponents: counts})
  let count = 0

  const cardOf = ({tag, memoizedProps}: Fiber) => {
    const {publication, cardType} = memoizedProps ?? {}
    return FUNCTION_TAGS.includes(tag) && publication && cardType ? `${publication.segment} ${publication.publicationId}` : ''
  }

  /**
   * Counts the components that React has rendered in this commit. If a fiber still has the same `child`, React skipped its
   * subtree, and so does this function.
   */
  function visit(fiber: Fiber, before: Fiber | null, card: string, drawn: Set<string>) {
    const within = cardOf(fiber) || card
    if (FUNCTION_TAGS.includes(fiber.tag) && fiber.flags & PERFORMED_WORK) {
      count++
      if (within) drawn.add(within)
    }
    if (before && fiber.child === before.child) return
    for (let child = fiber.child; child; child = child.sibling) visit(child, child.alternate, within, drawn)
  }

  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      renderers: new Map(),
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onCommitFiberRoot: (_id: number, {current}: {current: Fiber}) => {
        const drawn = new Set<string>()
        count = 0
        visit(current, current.alternate, '', drawn)
        if (drawn.size) changes.push([...drawn])
        counts.push(count)
      },
    },
  })
}
