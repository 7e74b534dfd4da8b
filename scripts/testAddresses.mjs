/** Tests bring a cloud of their own to these addresses; without one nobody answers there. */
export const testAddresses = {
  EXPO_PUBLIC_BMOB_DOMAIN: 'https://bmob.invalid',
  EXPO_PUBLIC_BMOB_APP_ID: '0123456789abcdef0123456789abcdef',
  EXPO_PUBLIC_BMOB_REST_KEY: 'fedcba9876543210fedcba9876543210',
  EXPO_PUBLIC_MY_DOMAIN: 'https://own.invalid',
  EXPO_PUBLIC_YJX_DOMAIN: 'https://watch.invalid',
  EXPO_PUBLIC_YJX_CLIENT_ID: '123456789012345',
  EXPO_PUBLIC_YJX_CLIENT_SECRET: 'aBcDeFgHiJkLmNoPqRsTuVwXyZ012345',
  EXPO_PUBLIC_MAPBOX_TILES: 'https://tiles.invalid/{z}/{x}/{y}.png',
  EXPO_PUBLIC_AMAP_TILES: 'https://tiles.invalid/amap/{z}/{x}/{y}.png',
  EXPO_PUBLIC_WEATHER_URL: 'https://weather.invalid',
  EXPO_PUBLIC_TIME_URL: 'https://time.invalid/time',
  EXPO_PUBLIC_API_KEY: '00112233445566778899aabbccddeeff',
};
