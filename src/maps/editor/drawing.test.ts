/*
 * Plays editing sessions on the pure functions of the drawing board, without a map or a screen.
 * `draw` turns a short text into a drawing and `easts` turns a drawing back into such texts, so
 * that the expectations read as step numbers instead of coordinates.
 */
import {expect, test} from 'vitest';
import type {Place} from '@/types/track';
import {
  addPoint,
  confirmLap,
  copyPoint,
  currentStep,
  type Drawing,
  deletePoint,
  editWayPointName,
  finishDrawing,
  handleStepChange,
  movePoint,
  openDrawing,
  pendingLeg,
  pointCount,
  rollback,
  setCenter,
} from './drawing';

/** So many steps of some 100 m to the east. */
const at = (east: number): Place => ({latitude: 31.2, longitude: 121.4 + east / 1000});
/**
 * Has no centre yet, so adding a point to it must return the very same object.
 */
const empty = openDrawing({polylines: [], totalDistance: 0}, null, false);

/** Moves the map and adds its middle; "/" breaks the route. */
const draw = (steps: string, drawing: Drawing = empty) =>
  steps
    .split(' ')
    .reduce(
      (now, step) => (step === '/' ? confirmLap(now) : addPoint(setCenter(now, at(Number(step))))),
      drawing,
    );

/**
 * Rounding removes the floating-point remainder of the longitudes. The open segment comes last, as
 * an empty text if it has no points.
 */
const easts = ({polylines, curLine}: Pick<Drawing, 'polylines'> & Partial<Drawing>) =>
  [...polylines, curLine ?? []].map(segment =>
    segment.map(({longitude}) => Math.round((longitude - 121.4) * 1000)).join(' '),
  );
/**
 * Metres for one step at this latitude. Comparing with precision 0 allows a difference of less
 * than half a metre.
 */
const LEG = 94.8;

test('points become segments, whose gaps count for nothing; undo leads back through all of them', () => {
  expect(addPoint(empty)).toBe(empty);
  // The second 1 repeats the last point and is ignored; the 5 stands alone between two breaks and
  // is dropped.
  let drawing = draw('0 1 1 2 / 5 / 7 8');
  expect(easts(drawing)).toEqual(['0 1 2', '7 8']);
  expect(drawing.totalDistance).toBeCloseTo(3 * LEG, 0);
  expect(pendingLeg(setCenter(drawing, at(10)))).toBeCloseTo(2 * LEG, 0);
  expect(finishDrawing(drawing)).toMatchObject({totalDistance: 284, polylines: [{length: 3}, {length: 2}]});

  const seen = [];
  while (pointCount(drawing) > 0) {
    drawing = rollback(drawing);
    seen.push(easts(drawing).join(' | '));
  }
  // The third undo takes no point away: it reopens 0 1 2, because the open segment is empty by
  // then.
  expect(seen).toEqual(['0 1 2 | 7', '0 1 2 | ', '0 1 2', '0 1', '0', '']);
  expect(drawing.totalDistance).toBeCloseTo(0);
});

test('a point that is moved takes its name along; what nobody moves keeps every digit', () => {
  const named = editWayPointName(draw('0 1 2'), '桥');
  let drawing = handleStepChange(movePoint(named), 3);
  expect([currentStep(drawing), drawing.center]).toEqual([3, at(2)]);
  drawing = setCenter(drawing, at(4));
  const {polylines, wayPoints} = finishDrawing(drawing);
  expect(polylines).toEqual([[at(0), at(1), at(4)]]);
  expect(wayPoints).toEqual([{i: 0, j: 2, name: '桥', ...at(4)}]);
  expect(drawing.totalDistance).toBeCloseTo(4 * LEG, 0);

  let route = finishDrawing(drawing);
  // Opening and storing again must add no rounding of its own, neither to the coordinates nor to
  // the whole metres.
  for (let times = 0; times < 10; times++) route = finishDrawing(openDrawing(route, null, false));
  expect(route).toEqual(finishDrawing(drawing));
});

// The columns are the case, the drawn points, the step to delete, the segments left and the step
// that is current afterwards. In the third case step 4 is the 5; its partner 6 goes too, and the
// last point before them, step 3, is next.
test.each([
  ['the point before it is next', '0 1 2', 2, ['0 2'], 1],
  ['the first one gives way to the next', '0 1 2', 1, ['1 2'], 1],
  ['a segment of two points goes as a whole', '0 1 2 / 5 6', 4, ['0 1 2'], 3],
  ['also the first one', '0 1 / 5 6 7', 1, ['5 6 7'], 3],
])('after a point is deleted %s', (_, points, step, left, next) => {
  const drawing = deletePoint(handleStepChange(movePoint(draw(points)), step));
  expect(drawing && easts(drawing).filter(Boolean)).toEqual(left);
  expect(drawing && currentStep(drawing)).toBe(next);
});

test('the last two points stay; a copy can be moved away from its point', () => {
  const drawing = movePoint(draw('0 3'));
  expect(deletePoint(drawing)).toBeNull();
  expect(easts(setCenter(copyPoint(handleStepChange(drawing, 2)), at(2)))[0]).toBe('0 2 3');
});

test('a name on the joint of two segments has two entries, however often it is saved', () => {
  const first = editWayPointName(draw('0 1'), '桥');
  // The new segment starts where the first one ended, so the place of the name occurs twice.
  let route = finishDrawing(draw('1 2', confirmLap(first)));
  for (let times = 0; times < 3; times++) {
    expect(route.wayPoints.map(({i, j, name}) => [i, j, name])).toEqual([
      [0, 1, '桥'],
      [1, 0, '桥'],
    ]);
    route = finishDrawing(openDrawing(route, null, false));
  }
  // The first undo reopens 1 2, the second takes the 2 away. The lone 1 is not stored, so only one
  // end of the joint remains.
  const undone = rollback(rollback(openDrawing(route, null, false)));
  expect(finishDrawing(undone).wayPoints).toHaveLength(1);
});
