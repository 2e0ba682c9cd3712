import { useLocalSearchParams, useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDatabase } from '../data/DatabaseProvider'
import { RECIPE_SORT_KEYS } from '../domain/recipeSearch'
import { BackButton } from '../frame/controls/BackButton'
import { IconButton } from '../frame/controls/IconButton'
import { ListUnreadable } from '../frame/controls/ListUnreadable'
import { NothingHere } from '../frame/controls/NothingHere'
import { TextButton } from '../frame/controls/TextButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { TitleBar } from '../frame/controls/TitleBar'
import { haptics } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import { COLLATION_LOCALES } from '../frame/languageChoice'
import type { Translate } from '../frame/texts'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { BookPages, type BookPagesHandle, type OpenPage } from './BookPages'
import { BookStage } from './BookStage'
import { createRecipeBookSnapshot, type RecipeBookSnapshot } from './snapshot'

/** The user's recipes as a book to leaf through. */
export function RecipeBookScreen() {
  const router = useRouter()
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { snapshot, isUnreadable, refreshAll } = useSnapshot()
  const pages = useRef<BookPagesHandle>(null)
  const [openPage, setOpenPage] = useState<OpenPage>()
  const [hasFailed, setHasFailed] = useState(false)
  const isEmpty = snapshot?.recipes.length === 0
  const isOpen = !!openPage && !hasFailed

  function showPage(page: OpenPage | undefined) {
    if (page?.turned && openPage && page.current !== openPage.current) haptics.selection()
    setOpenPage(page)
  }
  function fail() {
    setHasFailed(true)
    setOpenPage(undefined)
  }

  return (
    <SafeAreaView edges={['top', 'bottom']} style={[styles.screen, { backgroundColor: colors.background }]}>
      <TitleBar
        title={t('recipeBook.title')}
        left={<BackButton label={t('recipeBook.back')} onPress={() => router.dismissTo('/(tabs)')} />}
        right={
          <TextButton
            label={t('recipeBook.contents')}
            tone="textSecondary"
            disabled={!isOpen}
            onPress={() => pages.current?.contents()}
          />
        }
      />
      {isUnreadable ? (
        <ListUnreadable onRetry={refreshAll} />
      ) : isEmpty ? (
        <NothingHere
          icon="auto-stories"
          drawing="book"
          title={t('recipeBook.empty')}
          hint={t('recipeBook.emptyBody')}
        />
      ) : (
        <BookStage>
          {size =>
            hasFailed ? (
              <View style={[styles.message, { backgroundColor: colors.surface }]}>
                <ThemedText style={{ color: colors.text }}>{t('recipeBook.error')}</ThemedText>
                <TextButton label={t('recipeBook.retry')} onPress={() => setHasFailed(false)} />
              </View>
            ) : (
              <>
                {snapshot && (
                  <BookPages ref={pages} snapshot={snapshot} {...size} onPage={showPage} onFailed={fail} />
                )}
                {!isOpen && (
                  <View style={[styles.message, styles.loading, { backgroundColor: colors.surface }]}>
                    <ActivityIndicator size="large" color={colors.primary} />
                    <ThemedText style={{ color: colors.textMuted }}>{t('recipeBook.loading')}</ThemedText>
                  </View>
                )}
              </>
            )
          }
        </BookStage>
      )}
      {!isUnreadable && !isEmpty && (
        <View style={styles.controls}>
          <IconButton
            icon="chevron-left"
            label={t('recipeBook.previous')}
            color={colors.text}
            disabled={!isOpen || openPage.current === 1}
            onPress={() => pages.current?.previous()}
          />
          <ThemedText aria-live="polite" style={[styles.place, { color: colors.textMuted }]}>
            {placeInBook(t, openPage)}
          </ThemedText>
          <IconButton
            icon="chevron-right"
            label={t('recipeBook.next')}
            color={colors.text}
            disabled={!isOpen || openPage.current === openPage.total}
            onPress={() => pages.current?.next()}
          />
        </View>
      )}
    </SafeAreaView>
  )
}

/** The library as it is when it has been read. It stays so until the screen is left. */
function useSnapshot() {
  const { sort } = useLocalSearchParams<{ sort?: string }>()
  const { resolvedLanguage } = useLanguage()
  const { recipes, categories, cookRecords, isLoading, failures, refreshAll } = useDatabase()
  const [snapshot, setSnapshot] = useState<RecipeBookSnapshot>()
  const isUnreadable = !snapshot && !isLoading && recipes.length === 0 && !!failures.recipes
  if (!snapshot && !isLoading && !isUnreadable) {
    const sortKey = RECIPE_SORT_KEYS.find(key => key === sort) ?? 'addedDesc'
    const locale = COLLATION_LOCALES[resolvedLanguage]
    setSnapshot(createRecipeBookSnapshot(recipes, categories, cookRecords, sortKey, locale))
  }
  return { snapshot, isUnreadable, refreshAll }
}

function placeInBook(t: Translate, page: OpenPage | undefined): string {
  const { kind = 'cover', number, count } = page ?? {}
  if (kind === 'recipe') return `${number} / ${count}`
  return kind === 'contents' ? `${t('recipeBook.contents')} · ${number} / ${count}` : t(`recipeBook.${kind}`)
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  message: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 12 },
  loading: { pointerEvents: 'none' },
  controls: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 30,
  },
  place: { fontSize: 12, lineHeight: 18 },
})
