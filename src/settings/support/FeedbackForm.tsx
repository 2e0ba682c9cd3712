import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Card } from '../../frame/controls/Card'
import { useFieldBox } from '../../frame/controls/FormField'
import { MainButton } from '../../frame/controls/MainButton'
import { Picture } from '../../frame/controls/Picture'
import { RemovePictureButton } from '../../frame/controls/RemovePictureButton'
import { SoftButton } from '../../frame/controls/SoftButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { createFeedbackDesk, FeedbackDeskState } from './feedbackDesk'
import { MAX_FEEDBACK_IMAGES } from './supportFeedback'

interface FeedbackFormProps {
  desk: ReturnType<typeof createFeedbackDesk>
  state: FeedbackDeskState
}

/** A message with its pictures, until it is sent. */
export function FeedbackForm({ desk, state: { message, images, isSubmitting } }: FeedbackFormProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  const picking = useOneAtATime()
  return (
    <Card style={styles.card}>
      <AppTextInput
        multiline
        value={message}
        onChangeText={desk.type}
        editable={!isSubmitting}
        placeholder={t('supportFeedback.placeholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('supportFeedback.placeholder')}
        style={[box, styles.message, { color: colors.text }]}
      />
      {images.length > 0 && (
        <View style={styles.images}>
          {images.map(({ uri }) => (
            <View key={uri} style={styles.image}>
              <Picture uri={uri} style={[styles.picture, { backgroundColor: colors.surfaceMuted }]} />
              <RemovePictureButton disabled={isSubmitting} onPress={() => desk.removeImage(uri)} />
            </View>
          ))}
        </View>
      )}
      <View style={styles.buttons}>
        <SoftButton
          icon="add-photo-alternate"
          label={t('supportFeedback.uploadImage')}
          disabled={isSubmitting || images.length >= MAX_FEEDBACK_IMAGES}
          onPress={() => picking.run(desk.pickImages)}
        />
        <MainButton
          label={t('supportFeedback.submit')}
          isBusy={isSubmitting}
          onPress={() => desk.submit(t)}
          style={styles.submit}
        />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  message: { paddingHorizontal: 14, fontSize: 15, lineHeight: 22 },
  images: { flexDirection: 'row', gap: 10 },
  image: { width: 84, height: 84 },
  picture: { flex: 1, borderRadius: 14 },
  // Side by side as long as both labels have room.
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  submit: { flexGrow: 1 },
})
