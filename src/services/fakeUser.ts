/** Whom the fake world knows. Development builds alone hold it. */
export const fakeUser = { username: 'developer', password: 'Coins4Developers', pin: '1234' }
