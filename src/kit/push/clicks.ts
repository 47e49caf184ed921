/** What the app and its service worker say to each other about the notifications that are clicked. */
export const CLICKED = 'notification-clicked'
export const LISTENING = 'notification-listening'
