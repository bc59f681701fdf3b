import { findGuestLayout } from './guestLayout'

const none = [0, 0, 0, 0] as const
const notch = [47, 0, 34, 0] as const

test.each([
  { name: 'a host that fills a plain window', outer: none, safeArea: none, keyboardHeight: 0, bottomGap: 0, offset: [0, 0, 0, 0], padding: [0, 0, 0, 0] },
  { name: 'a safe area', outer: none, safeArea: notch, keyboardHeight: 0, bottomGap: 0, offset: [0, 0, 0, 0], padding: [47, 0, 34, 0] },
  { name: 'a keyboard over it', outer: none, safeArea: notch, keyboardHeight: 300, bottomGap: 0, offset: [0, 0, 0, 0], padding: [47, 0, 300, 0] },
  {
    name: 'a host within the window',
    outer: [60, 0, 80, 0] as const,
    safeArea: notch,
    keyboardHeight: 0,
    bottomGap: 80,
    offset: [-60, 0, -80, 0],
    padding: [60, 0, 80, 0],
  },
  {
    name: 'a keyboard over that',
    outer: [60, 0, 80, 0] as const,
    safeArea: notch,
    keyboardHeight: 300,
    bottomGap: 80,
    offset: [-60, 0, -80, 0],
    padding: [60, 0, 300, 0],
  },
])('guests fill the window off $name', ({ offset, padding, ...measures }) => {
  const layout = findGuestLayout(measures)
  expect(Object.values(layout.offset)).toEqual(offset)
  expect(Object.values(layout.padding)).toEqual(padding)
})
