import isEqual from 'fast-deep-equal'
import {createSelectorCreator, lruMemoize} from 'reselect'

/** Returns the same result while the inputs are deeply equal. */
export const createDeepEqualSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: {equalityCheck: isEqual},
  devModeChecks: {inputStabilityCheck: 'never', identityFunctionCheck: 'never'},
})
