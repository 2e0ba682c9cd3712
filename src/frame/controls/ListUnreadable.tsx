import { Pressable, StyleSheet } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { NothingHere } from './NothingHere'

/** In place of what could not be read: it must not look as if there were nothing. */
export function ListUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  return (
    <Pressable role="button" onPress={onRetry} style={styles.place}>
      <NothingHere icon="refresh" title={t('recipes.curatedLoadMoreFailed')} />
    </Pressable>
  )
}

const styles = StyleSheet.create({ place: { flex: 1 } })
