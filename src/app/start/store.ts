import {createRootFlow} from '#/app/flows/root-flow'
import {createStore} from '#/core/store/create-store'

import {features} from '#/app/features'
import {listenAtMoments} from '#/app/moments'

listenAtMoments(features)

export const {store, persistor} = createStore({
  reducers: Object.assign({}, ...features.map(({reducers}) => reducers)),
  rootFlow: createRootFlow(features),
})
