import { Image, type ImageStyle, type StyleProp } from 'react-native'
import { Picture } from './Picture'

const cozyBowl = require('../../../assets/kitchen-avatars/cozy-bowl-avatar.png')

/** The picture that the user gave the kitchen; a bowl when there is none or it can't be shown. */
export function KitchenAvatar({
  avatarUri,
  style,
}: {
  avatarUri?: string | null
  style?: StyleProp<ImageStyle>
}) {
  const bowl = <Image source={cozyBowl} resizeMode="cover" style={style} />
  return <Picture uri={avatarUri} resizeMode="cover" style={style} placeholder={bowl} />
}
