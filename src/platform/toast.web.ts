/**
 * Shows a text near the bottom of the page for two seconds, without taking touches from what lies
 * beneath.
 */
const SHOWN_FOR_MS = 2000

export function showToast(text: string): void {
  const toast = document.createElement('div')
  // Screen readers announce a status without moving the focus.
  toast.role = 'status'
  // Set as text, so markup in it is shown as written.
  toast.textContent = text
  toast.style.cssText = `
    position: fixed; left: 50%; bottom: 80px; max-width: 80%; transform: translateX(-50%); pointer-events: none;
    padding: 10px 18px; border-radius: 22px; background: rgba(50, 50, 50, 0.94); color: #fff;
    font: 14px/20px system-ui, sans-serif`
  document.body.append(toast)
  setTimeout(() => toast.remove(), SHOWN_FOR_MS)
}
