import type { TextStyle } from 'react-native'
import { fitText } from '../cards/fitText'
import { RecordText } from './RecordText'

interface DishNameProps {
  children: string
  style: TextStyle
  /** That there is for it, in points. */
  width: number
  lines?: number
}

/** What was cooked, in smaller letters where its name is long. */
export const DishName = ({ children, style, width, lines = 1 }: DishNameProps) => (
  <RecordText numberOfLines={lines} style={[style, fitText(children, style, { width, lines, smallest: 12 })]}>
    {children}
  </RecordText>
)
