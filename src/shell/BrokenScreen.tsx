import { type ErrorBoundaryProps, useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MainButton } from '../frame/controls/MainButton'
import { NothingHere } from '../frame/controls/NothingHere'
import { TextButton } from '../frame/controls/TextButton'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** In place of a screen that can't be drawn. Everything around it goes on, the tab bar too. */
export function BrokenScreen({ retry }: ErrorBoundaryProps) {
  const { t } = useLanguage()
  const router = useRouter()
  const { background } = useThemeColors()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: insets.top, backgroundColor: background }]}>
      <NothingHere
        icon="sentiment-dissatisfied"
        drawing="onion"
        title={t('common.brokenTitle')}
        hint={t('common.brokenHint')}
      >
        <MainButton label={t('common.tryAgain')} onPress={() => void retry()} style={styles.retry} />
        {router.canDismiss() && <TextButton label={t('common.back')} onPress={() => router.back()} />}
      </NothingHere>
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 }, retry: { marginTop: 16, paddingHorizontal: 28 } })
