import {fits} from '@/records/formats/shapes';
import {WEATHER_APP_ID, WEATHER_APP_SECRET, WEATHER_URL} from '@/shell/Constants';
import {sender} from './request';
import {isLine} from './shapes';

type Text = string | number;

/** The weather now, as the service writes it. */
export type Weather = Record<
  'city' | 'wea' | 'tem' | 'win' | 'win_speed' | 'humidity' | 'air' | 'air_level' | 'visibility' | 'pressure',
  Text
>;
/** The weather of some hours; `day` names the first: "14日08时". */
export type WeatherSlot = {city?: Text} & Partial<Record<'day' | 'wea' | 'tem' | 'win' | 'win_speed', Text>>;

type Forecast = {city?: Text; data: {hours: ({day: string} & WeatherSlot)[]}[]};

const isText = (value: unknown) => isLine(value) || Number.isFinite(value);
const texts = (...names: string[]) => Object.fromEntries(names.map(name => [name, isText]));

const NOW = [
  'city',
  'wea',
  'tem',
  'win',
  'win_speed',
  'humidity',
  'air',
  'air_level',
  'visibility',
  'pressure',
];
const isWeather = (value: unknown): value is Weather => fits(value, texts(...NOW)) && 'wea' in Object(value);
const isForecast = (value: unknown): value is Forecast =>
  fits(value, {city: isText, data: [{hours: [{...texts('wea', 'tem', 'win', 'win_speed'), day: isLine}]}]}) &&
  Array.isArray(Reflect.get(Object(value), 'data'));

const send = sender();

async function ask(version: 'v1' | 'v6'): Promise<unknown> {
  const query = new URLSearchParams({version, appid: WEATHER_APP_ID, appsecret: WEATHER_APP_SECRET});
  const answer = await send(`${WEATHER_URL}/api/?${query}`);
  return answer.is === 'found' ? answer.value : null;
}

/** Hours from the first of a slot to the hour that is wanted, also past midnight. */
const hoursInto = (day: string, hour: number) => (hour - Number(day.slice(-3, -1)) + 24) % 24;

/** A public weather service. What it doesn't answer is the empty text. */
export const WeatherClient = {
  async GetWeather_Real(): Promise<Weather | ''> {
    const weather = await ask('v6');
    if (!isWeather(weather)) return '';
    const {city, wea, tem, win, win_speed, humidity, air, air_level, visibility, pressure} = weather;
    return {city, wea, tem, win, win_speed, humidity, air, air_level, visibility, pressure};
  },

  async GetWeather_Real_String(): Promise<string> {
    return WeatherClient.toString(await WeatherClient.GetWeather_Real());
  },

  /** The forecast for this hour. */
  async GetWeather_7Days(now = new Date()): Promise<WeatherSlot | ''> {
    const forecast = await ask('v1');
    if (!isForecast(forecast)) return '';
    const slot = forecast.data[0]?.hours.find(({day}) => hoursInto(day, now.getHours()) <= 2);
    return {
      city: forecast.city,
      day: slot?.day,
      wea: slot?.wea,
      tem: slot?.tem,
      win: slot?.win,
      win_speed: slot?.win_speed,
    };
  },

  toString(weather: Weather | ''): string {
    if (!weather) return weather;
    const {wea, tem, win, win_speed, humidity, air, air_level} = weather;
    return `${wea} ${tem}℃ ${win}${win_speed} 湿度${humidity} 空气质量${air}${air_level}\r\n`;
  },
};
