import {WEATHER_APP_ID, WEATHER_APP_SECRET, WEATHER_URL} from '@/shell/Constants';
import {line, list, needed, or, type Read, record} from '@/shell/shapes';
import {sender} from './request';

const weatherNow = record({
  city: or(line, ''),
  wea: needed(line),
  tem: or(line, ''),
  win: or(line, ''),
  win_speed: or(line, ''),
  humidity: or(line, ''),
  air: or(line, ''),
  air_level: or(line, ''),
  visibility: or(line, ''),
  pressure: or(line, ''),
});
/** The weather now, as the service writes it. */
export type Weather = Read<typeof weatherNow>;

/** The weather of some hours; `day` names the first: "14日08时". */
const slot = record({day: needed(line), wea: line, tem: line, win: line, win_speed: line});
export type WeatherSlot = {city?: string} & Partial<Read<typeof slot>>;

const weatherAhead = record({
  city: line,
  data: needed(list(record({hours: needed(list(slot))}))),
});

const send = sender();

async function ask(version: 'v1' | 'v6'): Promise<unknown> {
  const query = new URLSearchParams({version, appid: WEATHER_APP_ID, appsecret: WEATHER_APP_SECRET});
  const answer = await send(`${WEATHER_URL}/api/?${query}`);
  return answer.is === 'found' ? answer.value : null;
}

/** Hours from the first of a slot to the hour that is wanted, also past midnight. */
const hoursInto = (day: string, hour: number) => (hour - Number(day.slice(-3, -1)) + 24) % 24;

/** A public weather service; so far no screen asks it. What it doesn't answer is the empty text. */
export const WeatherClient = {
  async GetWeather_Real(): Promise<Weather | ''> {
    const weather = weatherNow(await ask('v6'));
    if (!weather) return '';
    const {city, wea, tem, win, win_speed, humidity, air, air_level, visibility, pressure} = weather;
    return {city, wea, tem, win, win_speed, humidity, air, air_level, visibility, pressure};
  },

  async GetWeather_Real_String(): Promise<string> {
    return WeatherClient.toString(await WeatherClient.GetWeather_Real());
  },

  /** The forecast for this hour. */
  async GetWeather_7Days(now = new Date()): Promise<WeatherSlot | ''> {
    const forecast = weatherAhead(await ask('v1'));
    if (!forecast) return '';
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
