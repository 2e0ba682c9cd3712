import { Redirect } from 'expo-router'

/** Where the offer of cloud backup could be looked at. It comes over the tabs by itself now. */
export default function CloudBackupOnboardingPreviewPage() {
  return <Redirect href="/(tabs)" />
}
