import { ThemedText, type ThemedTextProps } from '../../frame/controls/ThemedText'
import { withTails } from '../cards/CardText'

/** A text on a card of a cooked meal: in the letters of the app's style, and as large on every phone. */
export const RecordText = ({ style, ...rest }: ThemedTextProps) => (
  <ThemedText {...rest} allowFontScaling={false} style={[!!rest.numberOfLines && withTails, style]} />
)
