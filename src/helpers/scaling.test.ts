/** The module as it loads on an iPhone. */
async function load(width: number, height: number, version = '17.1') {
  // The module reads the window once on import, so each size needs a fresh copy.
  jest.resetModules()
  jest.doMock('react-native', () => ({ Dimensions: { get: () => ({ width, height }) }, Platform: { OS: 'ios', Version: version } }))
  return await import('./scaling')
}

test.each([
  [568, 1, 16],
  [568, 1.25, 20],
  [568, -0.5, -8],
  [812, 1, 18],
  [812, 0.25, 5],
  [896, 1, 19],
])('on a screen %d high, %d rem are %d', async (height, size, units) => {
  const { rem } = await load(375, height)
  expect(rem(size)).toBe(units)
})

test('widths scale on their own, and a phone without a home button loses some height', async () => {
  const { PLATFORM, scale, scaleH } = await load(375, 812)
  expect(scaleH(16)).toBeCloseTo(16.825)
  expect(scale(10, 0)).toBe(10)
  // 812 / 375 is above 2, which counts as a notch: 812 - 44 - 69 - 57 = 642.
  expect(PLATFORM.usableHeight).toBe(642)
})

// '14.4.1' is no number, so both comparisons fail and it gets the ordinary 44.
test.each([
  ['9.3', 44],
  ['10.3', 62],
  ['11.0', 44],
  ['14.4.1', 44],
])('iOS %s has a header of %d', async (version, height) => {
  const { getHeaderHeight } = await load(375, 812, version)
  expect(getHeaderHeight()).toBe(height)
})
