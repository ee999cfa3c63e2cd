import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {BackButton} from './BackButton'

/** The way back from a module that was opened from the More screen. */
export const BackToMore = () => <BackButton onPress={() => navigate(EAppRouteName.MORE)} />
