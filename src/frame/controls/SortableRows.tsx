import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Sortable, { type SortableGridProps } from 'react-native-sortables'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'

type SortableRowsProps<Row> = Pick<
  SortableGridProps<Row>,
  // Rows are told apart by their `id`.
  | 'data'
  | 'renderItem'
  | 'onDragEnd'
  | 'rowGap'
  // What the rows lie in: it scrolls on while one is held at its edge.
  | 'scrollableRef'
>

/** Rows that the user drags into another order, each by the `RowHandle` that it holds. */
export function SortableRows<Row>(props: SortableRowsProps<Row>) {
  return (
    <Sortable.Grid
      {...props}
      onDragStart={Keyboard.dismiss}
      customHandle
      dragActivationDelay={0}
      // The handle is there for nothing else: a quick finger drags, too.
      dragActivationFailOffset={Number.MAX_SAFE_INTEGER}
      activeItemScale={1.03}
      overDrag="vertical"
    />
  )
}

interface RowHandleProps {
  label: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

export function RowHandle({ label, disabled = false, style }: RowHandleProps) {
  const { icon } = useThemeColors()
  return (
    <Sortable.Handle mode={disabled ? 'non-draggable' : 'draggable'}>
      <View accessibilityLabel={label} style={[styles.handle, style, disabled && styles.disabled]}>
        <Icon name="drag-indicator" size={24} color={icon} style={styles.turned} />
      </View>
    </Sortable.Handle>
  )
}

const styles = StyleSheet.create({
  handle: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  turned: { transform: [{ rotate: '90deg' }] },
})
