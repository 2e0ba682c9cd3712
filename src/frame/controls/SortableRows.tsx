import { createContext, use } from 'react'
import { AccessibilityInfo, Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Sortable, { type SortableGridProps } from 'react-native-sortables'
import { movedByKeys } from '../../platform/movedByKeys'
import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'

interface SortableRowsProps<Row extends { id: string }>
  extends Pick<
    SortableGridProps<Row>,
    | 'data'
    | 'renderItem'
    | 'rowGap'
    // What the rows lie in: it scrolls on while one is held at its edge.
    | 'scrollableRef'
  > {
  /** Receives the rows in their new order. */
  onDragEnd: (moved: { data: Row[] }) => void
}

interface RowPlace {
  index: number
  count: number
  moveTo: (index: number) => void
}

const Place = createContext<RowPlace>({ index: 0, count: 0, moveTo() {} })

/** Rows that the user brings into another order, each by the `RowHandle` that it holds: by a drag, or a step at a time. */
export function SortableRows<Row extends { id: string }>({ renderItem, ...props }: SortableRowsProps<Row>) {
  const { data, onDragEnd } = props

  function move(from: number, to: number) {
    const row = data[from]
    if (!row || !data[to]) return
    onDragEnd({ data: data.toSpliced(from, 1).toSpliced(to, 0, row) })
    AccessibilityInfo.announceForAccessibility(placeLabel(to, data.length))
  }

  return (
    <Sortable.Grid
      {...props}
      renderItem={item => (
        <Place value={{ index: item.index, count: data.length, moveTo: to => move(item.index, to) }}>
          {renderItem(item)}
        </Place>
      )}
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

const placeLabel = (index: number, count: number) => `${index + 1} / ${count}`

interface RowHandleProps {
  label: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

export function RowHandle({ label, disabled = false, style }: RowHandleProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  const { index, count, moveTo } = use(Place)
  const steps = [
    { name: 'up', label: t('common.moveUp'), to: index - 1 },
    { name: 'down', label: t('common.moveDown'), to: index + 1 },
  ].filter(({ to }) => !disabled && to >= 0 && to < count)
  return (
    <Sortable.Handle mode={disabled ? 'non-draggable' : 'draggable'}>
      <View
        accessible
        accessibilityLabel={label}
        aria-disabled={disabled}
        aria-valuemin={1}
        aria-valuemax={count}
        aria-valuenow={index + 1}
        aria-valuetext={placeLabel(index, count)}
        accessibilityActions={steps.map(({ name, label }) => ({ name, label }))}
        onAccessibilityAction={({ nativeEvent }) => {
          const step = steps.find(({ name }) => name === nativeEvent.actionName)
          if (step) moveTo(step.to)
        }}
        {...movedByKeys(step => !disabled && moveTo(index + step))}
        style={[styles.handle, style, disabled && styles.disabled]}
      >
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
