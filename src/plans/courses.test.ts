/*
 * Checks which courses are offered and where the catalogue course leads, starting from one base
 * runner whose settings the cases override. Titles are flattened, each section's before those of
 * its courses, so a single comparison covers both filtering and order.
 */
import {expect, test} from 'vitest';
import {type CourseSettings, offeredCourses} from './courses';

const runner: CourseSettings = {
  timeMode: false,
  colorNameE: '315',
  isMorvel: false,
  isStridon: false,
  today: '2024-05-10',
};
const titles = (isPlan: boolean, settings: CourseSettings) =>
  offeredCourses(isPlan, settings).flatMap(({title, courses}) => [
    title,
    ...courses.map(course => course.title),
  ]);

test('the group plans are for its members', () => {
  expect(titles(false, runner)).not.toContain('QRT - 黑练计划');
  expect(titles(false, {...runner, isMorvel: true})).toContain('QRT - 黑练计划');
});

test('a plan is made from what can be run', () => {
  expect(titles(true, runner)).toEqual([
    ' - 编辑跑步计划 - ',
    '跑步 - 马拉松成绩分组',
    '跑步 - 自由设定配速',
    ' - 无配速计划 - ',
    '跑步 - 无配速计划',
    '跑步 - 路线',
    ' - 比赛兔子 - ',
    '比赛 - 官方配速员Stridon',
  ]);
});

test.each([
  ['a runner', {}, 'PlanTab'],
  ['a pace-setter on the last day', {isStridon: true, stridonDispTo: '2024-05-10'}, 'StridonOrRunner'],
  ['a pace-setter a day later', {isStridon: true, stridonDispTo: '2024-05-09'}, 'PlanTab'],
  ['a pace-setter without a connection', {isStridon: true, stridonDispFrom: undefined}, 'PlanTab'],
])('the plan catalogue of %s', (_, settings, screen) => {
  const window = {stridonDispFrom: '2024-05-01', stridonDispTo: '2024-05-31'};
  // This runner is no group member, so the members' course is filtered out and the catalogue
  // course stands first. With `isMorvel` set, `courses[0]` would be the group's course.
  const [{courses}] = offeredCourses(false, runner);
  // Later spreads win, so `stridonDispFrom: undefined` erases the window's start.
  expect(courses[0].toCoursePage({}, {...runner, ...window, ...settings}).name).toBe(screen);
});
