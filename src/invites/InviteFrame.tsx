import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '../frame/controls/IconButton'
import { SoftEdge } from '../frame/controls/SoftEdge'
import { TitleBar } from '../frame/controls/TitleBar'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** A screen of its own, or what a sheet holds. */
export type InvitePresentation = 'page' | 'sheet'

interface InviteFrameProps {
  presentation: InvitePresentation
  title: string
  /** Left out where there is nothing to go back to. */
  onBack?: () => void
  /** What else can be done, at the other side of the title. */
  action?: Pick<ComponentProps<typeof IconButton>, 'icon' | 'label' | 'onPress'> | null
  children: ReactNode
}

/** What the history of invites and their results stand in. */
export function InviteFrame({ presentation, title, onBack, action, children }: InviteFrameProps) {
  const { t } = useLanguage()
  const { background, text } = useThemeColors()
  const insets = useSafeAreaInsets()
  const isPage = presentation === 'page'
  const button = { color: text, disc: isPage ? 'onScreen' : 'onCard' } as const
  return (
    <View style={[styles.frame, isPage && { backgroundColor: background, paddingTop: insets.top }]}>
      <TitleBar
        title={title}
        left={
          onBack && <IconButton {...button} icon="arrow-back" label={t('common.back')} onPress={onBack} />
        }
        right={action && <IconButton {...button} {...action} />}
      />
      <SoftEdge onSheet={!isPage} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
