import { Redirect } from 'expo-router'

/** Where the settings used to be. */
export default function LegacySettings() {
  return <Redirect href="/profile-settings" />
}
