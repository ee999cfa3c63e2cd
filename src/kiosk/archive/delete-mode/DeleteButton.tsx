import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {useArchiveStore} from '#/kiosk/archive/archive-store'
import {Button} from '#/ui/buttons/Button'
import {useTheme} from '#/ui/theme/theme-context'

import {askForRemoval} from './ask-for-removal'
import {useSizeText} from './use-size-text'

export function DeleteButton({publications}: {publications: PublicationRecord[]}) {
  const {tokens, x} = useTheme()
  const selected = useArchiveStore(({selectedPubIds}) => selectedPubIds)
  const sizeText = useSizeText(selected)
  const label = config.archive.showNumberInDeleteButton ? 'archive.deleteButton.counting' : 'archive.deleteButton.general'
  return (
    <Button
      backgroundColor={tokens.ColorArchiveDeleteButtonBackgroundcolor}
      color={tokens.ColorArchiveDeleteButtonText}
      disabled={!selected.length}
      onPress={() => askForRemoval(selected, publications, sizeText)}
      style={{alignSelf: 'center', maxWidth: x.components.button.maxWidth}}
    >
      {t(label, {count: selected.length})}
    </Button>
  )
}
