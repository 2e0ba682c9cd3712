const PUBLIC_PAGE = 'https://www.example.com/'

/** Sends one small request into the open network, so that the phone sets up its access before it is needed. */
export async function warmUpNetwork(signal: AbortSignal): Promise<void> {
  await fetch(PUBLIC_PAGE, { method: 'HEAD', signal })
}
