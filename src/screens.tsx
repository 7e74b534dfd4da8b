import {calculatorScreens} from '@/calculators/screens';
import {calendarScreens} from '@/calendar/screens';
import {cloudScreens} from '@/cloud/screens';
import {dataScreens} from '@/data/screens';
import {detailScreens} from '@/details/screens';
import {editorScreens} from '@/editors/screens';
import {eventScreens} from '@/events/screens';
import {heartRateScreens} from '@/heartrate/screens';
import {mapScreens} from '@/maps/screens';
import {paceToolScreens} from '@/pacetools/screens';
import {planScreens} from '@/plans/screens';
import {raceScreens} from '@/races/screens';
import {resultScreens} from '@/results/screens';
import {runScreens} from '@/runs/screens';
import {settingScreens} from '@/settings/screens';
import {shellScreens} from '@/shell/screens';
import {shoeScreens} from '@/shoes/screens';
import {MainTab} from '@/start/MainTab';
import {statsScreens} from '@/stats/screens';
import {toolScreens} from '@/tools/screens';
import {Stack} from '@/ui/stack';

/** All screens: the main one with its tabs, and those of each subsystem. */
export const screens = (
  <>
    <Stack.Screen name="MainTab" component={MainTab} />
    {shellScreens}
    {cloudScreens}
    {settingScreens}
    {planScreens}
    {mapScreens}
    {editorScreens}
    {runScreens}
    {raceScreens}
    {heartRateScreens}
    {resultScreens}
    {detailScreens}
    {shoeScreens}
    {statsScreens}
    {calendarScreens}
    {dataScreens}
    {eventScreens}
    {toolScreens}
    {paceToolScreens}
    {calculatorScreens}
  </>
);
