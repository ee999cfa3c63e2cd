import {View, type TextStyle, type ViewStyle} from 'react-native'

import {Touchable} from '#/ui/buttons/Touchable'
import {DefaultText} from '#/ui/text/DefaultText'

interface Props {
  testID: string
  title: string
  callToAction: string
  onPress: () => void
  /** Styles for the parts of the banner. */
  styles: {row: ViewStyle; title: TextStyle; callToAction: TextStyle; underline: ViewStyle}
}

/** A line of text with a link at its end. Wraps in narrow windows. */
export const InvitationBanner = ({testID, title, callToAction, onPress, styles}: Props) => (
  <View
    testID={testID}
    style={[{flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'center'}, styles.row]}
  >
    <DefaultText text={title} style={[{textAlign: 'center'}, styles.title]} />
    <Touchable testID={`${testID}-cta`} aria-label={callToAction} hitSlop={12} onPress={onPress} style={styles.underline}>
      <DefaultText text={callToAction} style={styles.callToAction} />
    </Touchable>
  </View>
)
