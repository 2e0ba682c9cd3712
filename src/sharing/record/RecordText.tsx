import { ThemedText, type ThemedTextProps } from '../../frame/controls/ThemedText'

/** A text on a card of a cooked meal: in the letters of the app's style, and as large on every phone. */
export const RecordText = (props: ThemedTextProps) => <ThemedText {...props} allowFontScaling={false} />
