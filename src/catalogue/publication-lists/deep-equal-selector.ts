import isEqual from 'fast-deep-equal'
import {createSelectorCreator, lruMemoize} from 'reselect'

/** Keeps its result while its inputs hold the same values, also in new lists. */
export const createDeepEqualSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: {equalityCheck: isEqual},
  devModeChecks: {inputStabilityCheck: 'never', identityFunctionCheck: 'never'},
})
