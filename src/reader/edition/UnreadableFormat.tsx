import {CenteredWrap} from '#/ui/layout/wraps'
import {DefaultText} from '#/ui/text/DefaultText'

/** For editions made for the screen, whose reader this version doesn't have. */
export const UnreadableFormat = () => (
  <CenteredWrap style={{flex: 1}}>
    <DefaultText text="This edition can’t be read in this version yet." />
  </CenteredWrap>
)
