import { Stack } from 'expo-router'
import { useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../../frame/controls/BackButton'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { useLanguage } from '../../frame/LanguageProvider'
import { ImagePreview } from '../../frame/recipe/ImagePreview'
import type { TextKey } from '../../frame/texts'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useGoBack } from '../../frame/useGoBack'
import { ReceivedRecipeView } from './ReceivedRecipeView'
import { type FailedStatus, useReceivedRecipe } from './useReceivedRecipe'

const FAILURES: Record<FailedStatus, TextKey> = {
  not_found: 'recipeShareReceive.notFound',
  expired: 'recipeShareReceive.expired',
  network_error: 'recipeShareReceive.networkError',
}

/** A recipe that somebody has shared by a link, to be looked at and saved. */
export function RecipeShareReceive({ token }: { token: string }) {
  const goBack = useGoBack('/')
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { received, loadAgain, isSaved, isSaving, save } = useReceivedRecipe(token)
  const [previewUri, setPreviewUri] = useState<string | null>(null)
  const { status } = received
  return (
    <View style={[styles.screen, { backgroundColor: colors.background, paddingTop: insets.top }]}>
      <Stack.Screen options={{ title: status === 'ready' ? received.share.recipe.name : '' }} />
      <View style={styles.header}>
        <BackButton onPress={goBack} />
      </View>
      <SoftEdge />
      {status === 'loading' ? (
        <ActivityIndicator size="large" color={colors.primary} style={styles.loading} />
      ) : status === 'ready' ? (
        <>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <ReceivedRecipeView {...received.share} onPreview={setPreviewUri} />
          </ScrollView>
          <SoftEdge atEnd />
          <MainButton
            label={t(isSaved ? 'recipeShareReceive.saved' : 'recipeShareReceive.save')}
            icon={isSaved ? 'check' : 'bookmark-add'}
            disabled={isSaved}
            isBusy={isSaving}
            onPress={save}
            style={[styles.save, { marginBottom: Math.max(insets.bottom, 12) }]}
          />
        </>
      ) : (
        <NothingHere icon="link-off" drawing="bowl" title={t(FAILURES[status])}>
          {status === 'network_error' && (
            <MainButton label={t('recipeShareReceive.retry')} onPress={loadAgain} style={styles.retry} />
          )}
        </NothingHere>
      )}
      <ImagePreview uri={previewUri} onClose={() => setPreviewUri(null)} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: { flexDirection: 'row', paddingHorizontal: 16, paddingTop: 8 },
  loading: { flex: 1, paddingBottom: 120 },
  content: { gap: 12, paddingHorizontal: 16, paddingVertical: SOFT_EDGE },
  save: { marginHorizontal: 16 },
  retry: { marginTop: 12, minWidth: 140 },
})
