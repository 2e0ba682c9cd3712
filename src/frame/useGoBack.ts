import { type Href, useRouter } from 'expo-router'

/** Leads to the screen before this one, or elsewhere when there is none: a link may have opened the app here. */
export function useGoBack(elsewhere: Href): () => void {
  const router = useRouter()
  return () => (router.canGoBack() ? router.back() : router.replace(elsewhere))
}
