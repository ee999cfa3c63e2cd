import {t} from '#/i18n/translate'
import {BookmarkActive, BookmarkInactive} from '#/ui/icons/icons'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

interface Props {
  isSet?: boolean
  disabled?: boolean
  onPress?: () => void
}

export const MarkerButton = ({isSet = false, disabled, onPress}: Props) => (
  <HeaderButton
    testID="BookmarkButton"
    role="checkbox"
    aria-label={t('viewer.nav.buttons.bookmark.aLabel')}
    aria-checked={isSet}
    icon={isSet ? <BookmarkActive /> : <BookmarkInactive />}
    disabled={disabled}
    onPress={onPress}
  />
)
