/*
 * Holds the fixed list of courses in titled sections and picks those that a runner may see. The
 * list is filtered by group membership and by whether a plan day is being made. The `toCoursePage`
 * of a chosen course then turns the plan so far and the current settings into a screen name with
 * its params. Nothing here navigates or keeps state.
 */
import {NEW_ROW} from '@/records/workout';
import type {PlanItem} from '@/types/plan';
import type {PlanToMake, Routes} from '@/types/routes';
import type {IconName} from '@/ui/Icon';

/** A screen to open and what it is opened with. */
export type Target = {[Name in keyof Routes]: {name: Name; params: Routes[Name]}}[keyof Routes];

/** What decides where a course leads. */
export type CourseSettings = {
  timeMode: boolean;
  /** The pace group of a new marathon workout. */
  colorNameE: string;
  isMorvel: boolean;
  isStridon: boolean;
  /**
   * Written like the two ends of the window, as `2024-05-10`, because they are compared as text:
   * `2024-5-10` would sort behind `2024-05-31`.
   */
  today: string;
  /** The days on which pace-setters are asked whose plans they want to see. */
  stridonDispFrom?: string;
  /**
   * Inclusive: on this very day pace-setters are still asked, a day later no longer.
   */
  stridonDispTo?: string;
};

export type Course = {
  title: string;
  subTitle: string;
  icon: IconName;
  colors: [string, string];
  /** Only for members of the running group. */
  needMorvel?: boolean;
  /** Its result can be saved as a plan day. */
  needFromMyPlan?: boolean;
  /**
   * Settings are read at the call, not when the list is built, so a changed setting takes effect
   * with the next call.
   */
  toCoursePage: (plan: PlanToMake, settings: CourseSettings) => Target;
};

type Section = {title: string; courses: Course[]};

/**
 * Shared by all calls, so it is spread into a new row and not changed. `timeMode` is missing
 * because it comes from the settings.
 */
const marathonRow: PlanItem = {
  count: '1',
  distance: 1000,
  pace: '恢复',
  planTime: '10:00',
  rest: '0',
  index: 0,
};

/** Texts from the cloud's record; without them there is no such day. */
const asksPaceSetters = ({isStridon, today, stridonDispFrom, stridonDispTo}: CourseSettings) =>
  isStridon && !!stridonDispFrom && !!stridonDispTo && today >= stridonDispFrom && today <= stridonDispTo;

/**
 * Filtering keeps this order, so it is also the order of what is offered.
 */
const courseList: Section[] = [
  {
    title: ' - 选择跑步计划 - ',
    courses: [
      {
        title: 'QRT - 黑练计划',
        subTitle: 'Quorvantix 出发即猛干，做自己的精英',
        icon: 'MaterialCommunityIcons/shield-star',
        colors: ['#4A4A4A', '#1b1b1b'],
        needMorvel: true,
        toCoursePage: () => ({name: 'SelectPlan', params: {isVIP: true}}),
      },
      {
        title: 'ZIZ - 训练计划',
        subTitle: '马拉松赛前4-16周的备赛课表',
        icon: 'MaterialCommunityIcons/calendar-star',
        colors: ['#f4a825', '#e0671a'],
        // With a window from 2024-05-01 to 2024-05-31, a pace-setter is asked on 2024-05-10 but
        // goes straight to the runners' plans on 2024-06-01, as everybody else does on any day.
        toCoursePage: (_, settings) =>
          asksPaceSetters(settings)
            ? {name: 'StridonOrRunner', params: undefined}
            : {name: 'PlanTab', params: {isStridon: false}},
      },
      {
        title: '我的 - 训练计划',
        subTitle: '自定的周间计划/月间计划，泛用计划',
        icon: 'MaterialCommunityIcons/calendar-account',
        colors: ['#2fa4d9', '#0075c4'],
        toCoursePage: () => ({name: 'MyPlan', params: undefined}),
      },
    ],
  },
  {
    title: ' - 编辑跑步计划 - ',
    courses: [
      {
        title: '跑步 - 马拉松成绩分组',
        subTitle: '自己定计划，按照全马成绩分配速组\n根据完赛目标成绩，科学计算训练配速',
        icon: 'MaterialCommunityIcons/medal',
        colors: ['#9b5de5', '#6a30b8'],
        needFromMyPlan: true,
        // The fields behind `...plan` win over those of the same name in it, so editing starts
        // with this one row.
        toCoursePage: (plan, {timeMode, colorNameE}) => ({
          name: 'ZizSpeedRun_EditPlan',
          params: {
            ...plan,
            paceMode: 'MARATHON',
            timeMode,
            colorNameE,
            planList: [{...marathonRow, timeMode}],
          },
        }),
      },
      {
        title: '跑步 - 自由设定配速',
        subTitle: '自己定计划，配速自由设定\n间歇跑，变速跑，节奏跑，放松跑，耐力跑 ......',
        icon: 'MaterialCommunityIcons/chart-bar',
        colors: ['#ee5d6c', '#c40f3a'],
        needFromMyPlan: true,
        // The setting goes into the row alone; the `timeMode` beside it is false whatever the
        // setting says.
        toCoursePage: (plan, {timeMode}) => ({
          name: 'Interval_Edit',
          params: {...plan, timeMode: false, planList: [{...NEW_ROW, timeMode}]},
        }),
      },
    ],
  },
  {
    title: ' - 无配速计划 - ',
    courses: [
      {
        title: '跑步 - 无配速计划',
        subTitle: '一般跑步app的功能，不用定具体的配速计划\n忘记配速，跟着时间，肆意奔跑',
        icon: 'MaterialCommunityIcons/run-fast',
        colors: ['#34c38f', '#128a5c'],
        needFromMyPlan: true,
        // Only these two fields are passed on; whatever else the plan carries doesn't reach the
        // screen.
        toCoursePage: ({from, planDay}) => ({name: 'Time_Add', params: {from, planDay}}),
      },
      {
        title: '跑步 - 路线',
        subTitle: '跟着语音导航，跑出计划路线\n绘制路线，GPX文件分享',
        icon: 'MaterialCommunityIcons/map-marker-path',
        colors: ['#8bc34a', '#4d8a16'],
        needFromMyPlan: true,
        toCoursePage: ({from, planDay}) => ({name: 'TrackList', params: {from, planDay}}),
      },
    ],
  },
  {
    title: ' - 比赛兔子 - ',
    courses: [
      {
        title: '比赛 - 官方配速员Stridon',
        subTitle: '用Stridon App，把马拉松计时牌抓在手中\n保持全程匀速，精准控制每1km',
        icon: 'MaterialCommunityIcons/flag-checkered',
        colors: ['#5b7285', '#2f2f4f'],
        needFromMyPlan: true,
        toCoursePage: ({from, planDay}) => ({name: 'RaceAdd', params: {from, planDay}}),
      },
    ],
  },
];

/**
 * The courses that a runner is offered, and under which titles. With `isPlan` only
 * those remain that can be saved as a plan day.
 */
export function offeredCourses(isPlan: boolean, settings: CourseSettings): Section[] {
  // A flag that is missing doesn't restrict outside a plan. For a plan a missing `needFromMyPlan`
  // excludes the course, even the group's course for a member.
  const isOffered = ({needMorvel, needFromMyPlan}: Course) =>
    (!needMorvel || settings.isMorvel) && (!isPlan || needFromMyPlan);
  // Sections are built anew, so the shared list stays whole for the next call. One left without
  // courses goes, title and all: with `isPlan` the first section loses all three.
  return courseList
    .map(({title, courses}) => ({title, courses: courses.filter(isOffered)}))
    .filter(({courses}) => courses.length > 0);
}
