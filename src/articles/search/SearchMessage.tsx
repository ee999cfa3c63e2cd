import {SearchIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

interface Props {
  title?: string
  description: string
  onRefresh: () => void
  refreshing: boolean
}

export function SearchMessage(props: Props) {
  const {ColorSearchErrorIcon} = useTokens()
  return <ErrorComponent icon={<SearchIcon size={48} color={ColorSearchErrorIcon} />} {...props} />
}
