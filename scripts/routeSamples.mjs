// Draws the routes that come with the app: node scripts/routeSamples.mjs
// Each is the head or the shape of an animal, as long as its runners like it, somewhere in Shanghai.
import {writeFileSync} from 'node:fs';

const BOX = {south: 31.163, north: 31.2783, west: 121.3962, east: 121.5081};
const EARTH = 6378137;
const RADIANS = Math.PI / 180;

const circle = (x, y, rx, ry = rx, from = 0, to = 360, steps = 24) =>
  Array.from({length: steps + 1}, (_, i) => {
    const angle = (from + ((to - from) * i) / steps) * RADIANS;
    return [x + rx * Math.cos(angle), y + ry * Math.sin(angle)];
  });
const mirror = points => [...points].reverse().map(([x, y]) => [-x, y]);
/** One half from top to bottom, and its mirror image back to the top. */
const face = half => [...half, ...mirror(half)];

// x to the east, y to the north. The first segment is the outline.
const RABBIT = face([
  [0, 3],
  [0.8, 3.2],
  [1.2, 6],
  [1.9, 8],
  [2.8, 8.2],
  [3.1, 7],
  [2.7, 4.6],
  [2.1, 2.8],
  [3.2, 1.4],
  [3.4, -0.4],
  [2.6, -2.2],
  [1.2, -3.2],
  [0, -3.4],
]);
const TIGER = face([
  [0, 3.2],
  [1.5, 3.1],
  [2.4, 4.4],
  [3.4, 3.6],
  [3.4, 1.8],
  [3.8, 0],
  [3.2, -2],
  [1.6, -3.4],
  [0, -3.7],
]);
const ELEPHANT = [
  [-1, 3],
  [1.2, 3.1],
  [2.2, 2.4],
  [2.4, 0.4],
  [2, -1.6],
  [1.4, -2],
  [1.2, -3.6],
  [0.5, -5],
  [-0.8, -5.6],
  [-1.8, -5.2],
  [-1.5, -4.5],
  [-0.5, -4.6],
  [0, -3.4],
  [-0.2, -1.8],
  [-1.6, -1.4],
  [-2.6, -0.4],
  [-2.6, 1.6],
  [-1, 3],
];
const EAR = [
  [1.6, 2.6],
  [3.2, 3.1],
  [4.6, 2],
  [4.9, -0.4],
  [3.8, -2.2],
  [2.4, -1.4],
  [2, 0.6],
  [1.6, 2.6],
];
const PIG = face([
  [0, 3.1],
  [1.2, 3],
  [2.4, 4.2],
  [3.3, 3.6],
  [3.1, 2],
  [3.6, 0.4],
  [3.2, -1.8],
  [1.8, -3.2],
  [0, -3.6],
]);
const SHEEP = Array.from({length: 145}, (_, i) => {
  const angle = i * 2.5 * RADIANS;
  const wool = 3.2 + 0.5 * Math.abs(Math.sin(5 * angle));
  return [1.2 * wool * Math.cos(angle), wool * Math.sin(angle)];
});
const EAGLE = [
  [0, 2.6],
  [0.7, 2],
  [0.8, 1.2],
  [2.4, 2.2],
  [4.4, 3.4],
  [7, 3.6],
  [6, 2.6],
  [6.4, 1.8],
  [5.2, 1.4],
  [5.2, 0.6],
  [4, 0.5],
  [3.6, -0.4],
  [2.4, -0.4],
  [1.2, -1],
  [1.6, -3],
  [0.8, -2.7],
  [0, -3.2],
  [-0.8, -2.7],
  [-1.6, -3],
  [-1.2, -1],
  [-2.4, -0.4],
  [-3.6, -0.4],
  [-4, 0.5],
  [-5.2, 0.6],
  [-5.2, 1.4],
  [-6.4, 1.8],
  [-6, 2.6],
  [-7, 3.6],
  [-4.4, 3.4],
  [-2.4, 2.2],
  [-0.8, 1.2],
  [-0.7, 2],
  [0, 2.6],
];
const HORSE = [
  [0.4, 5.4],
  [1, 4.2],
  [2.2, 3],
  [3.4, 0.8],
  [4.2, -0.6],
  [3.6, -1.8],
  [2.6, -1.8],
  [1.6, -0.8],
  [0.4, -0.4],
  [0, -1.8],
  [0.4, -4.6],
  [-3.6, -4.6],
  [-3.4, -1],
  [-2.6, 2],
  [-1.2, 4],
  [-0.4, 4.4],
  [0.4, 5.4],
];
const MANE = [
  [-0.6, 4.6],
  [-1.6, 4.4],
  [-1.8, 3.6],
  [-2.8, 3],
  [-2.7, 2.2],
  [-3.7, 1.4],
  [-3.4, 0.6],
  [-4.3, -0.4],
  [-3.9, -1.2],
  [-4.7, -2.4],
  [-4.1, -3.2],
  [-4.6, -4.4],
];
const DOG = face([
  [0, 3],
  [1.6, 3.1],
  [2.6, 2.6],
  [4, 2.2],
  [4.8, 0.2],
  [4.4, -2],
  [3.6, -2],
  [3, 0],
  [2.8, -1.6],
  [2, -3.2],
  [0.8, -4],
  [0, -4.1],
]);
const MONKEY = face([
  [0, 3.4],
  [1.6, 3.1],
  [2.6, 2],
  [3.8, 2],
  [4.3, 0.9],
  [3.9, -0.4],
  [2.9, -0.5],
  [2.4, -2.2],
  [1.2, -3.4],
  [0, -3.7],
]);
const OX = face([
  [0, 2.4],
  [1.4, 2.5],
  [2.6, 3],
  [3.6, 4.4],
  [3.5, 5.8],
  [4.6, 4.6],
  [4.5, 2.8],
  [3.2, 1.6],
  [4.6, 1.2],
  [4.2, 0.2],
  [2.8, 0.3],
  [2.2, -2.2],
  [1.8, -4],
  [0.8, -4.8],
  [0, -4.9],
]);
const KING = [
  [-0.8, 2.6],
  [0.8, 2.6],
  [0, 2.6],
  [0, 1.9],
  [-0.7, 1.9],
  [0.7, 1.9],
  [0, 1.9],
  [0, 1.2],
  [-0.8, 1.2],
  [0.8, 1.2],
];
const MOUTH = [
  [-1.4, -1.4],
  [-0.8, -2],
  [0, -1.3],
  [0.8, -2],
  [1.4, -1.4],
];

const SAMPLES = [
  [
    '🐰 动如脱兔',
    19930,
    [31.2125, 121.4129],
    [
      [RABBIT, 73],
      [[...MOUTH], 17],
    ],
  ],
  [
    '🐯 虎',
    13833,
    [31.245, 121.4348],
    [
      [TIGER, 16],
      [KING, 11],
      [MOUTH, 9],
    ],
  ],
  [
    '🐯 虎虎生威',
    17546,
    [31.2168, 121.459],
    [
      [TIGER, 17],
      [KING, 16],
      [MOUTH, 12],
    ],
  ],
  [
    '🐘 吉象如意',
    18877,
    [31.2018, 121.5064],
    [
      [EAR, 27],
      [ELEPHANT, 38],
      [circle(0, 1, 0.3), 10],
      [
        [
          [-0.8, -1.8],
          [-1.8, -2.4],
          [-2.6, -2.2],
        ],
        3,
      ],
      [
        [
          [0.2, -2.2],
          [0.7, -2.3],
          [1.3, -2.2],
        ],
        3,
      ],
      [
        [
          [0.1, -3],
          [0.6, -3.1],
          [1, -3],
          [1.2, -2.9],
        ],
        4,
      ],
      [
        [
          [-0.5, 1.7],
          [0.5, 1.8],
        ],
        2,
      ],
      [
        [
          [0, -4],
          [0.8, -4.3],
        ],
        2,
      ],
    ],
  ],
  [
    '🐷 掌上明猪',
    10805,
    [31.231, 121.4858],
    [
      [PIG, 50],
      [circle(0, -0.8, 1.3, 0.9), 20],
    ],
  ],
  [
    '🐑 喜气羊羊',
    12816,
    [31.2424, 121.4715],
    [
      [SHEEP, 111],
      [
        [
          [-0.8, -0.8],
          [0.8, -0.8],
        ],
        2,
      ],
    ],
  ],
  ['🦅 展翅高飞', 23010, [31.241, 121.4412], [[EAGLE, 115]]],
  [
    '🐎 马到功成',
    13278,
    [31.2416, 121.4832],
    [
      [HORSE, 67],
      [MANE, 70],
      [circle(1.2, 2, 0.25), 6],
      [
        [
          [3.2, -1],
          [3.6, -0.9],
          [3.7, -0.5],
        ],
        8,
      ],
    ],
  ],
  ['🐶 繁荣兴旺', 18136, [31.2783, 121.4815], [[DOG, 100]]],
  [
    '🐒 王猴将相',
    11859,
    [31.2263, 121.411],
    [
      [MONKEY, 39],
      [
        [
          [-1, 0.8],
          [-0.6, 1.1],
          [-0.2, 0.8],
        ],
        3,
      ],
      [
        face([
          [0, 1.6],
          [1, 2],
          [1.8, 1.2],
          [1.6, -0.2],
          [1.5, -1.8],
          [0, -2.8],
        ]),
        26,
      ],
      [
        [
          [0.2, 0.8],
          [0.5, 1.1],
          [0.8, 1.1],
          [1, 0.8],
        ],
        4,
      ],
      [
        [
          [-0.7, -1.5],
          [0, -1.9],
          [0.7, -1.5],
        ],
        3,
      ],
    ],
  ],
  ['🐂 牛气冲天', 19896, [31.2552, 121.4586], [[OX, 101]]],
];

const distance = ([x1, y1], [x2, y2]) => Math.hypot(x2 - x1, y2 - y1);
const lengthOf = points => points.slice(1).reduce((sum, point, i) => sum + distance(points[i], point), 0);

/** So many points: the corners and, on the longest legs, some between them. */
function spread(line, count) {
  const points = line.filter((point, i) => i === 0 || distance(point, line[i - 1]) > 0.001);
  if (count < points.length) return spreadEvenly(points, count);
  const legs = points.slice(1).map((point, i) => ({from: points[i], to: point, parts: 1}));
  const length = ({from, to, parts}) => distance(from, to) / parts;
  for (let added = points.length; added < count; added++) {
    legs.reduce((longest, leg) => (length(leg) > length(longest) ? leg : longest)).parts++;
  }
  const along = ({from, to, parts}) =>
    Array.from({length: parts}, (_, i) =>
      from.map((start, axis) => start + ((i + 1) / parts) * (to[axis] - start)),
    );
  return [points[0], ...legs.flatMap(along)];
}

function spreadEvenly(points, count) {
  const step = lengthOf(points) / (count - 1);
  const found = [points[0]];
  let passed = 0;
  for (let i = 1; i < points.length; i++) {
    const leg = distance(points[i - 1], points[i]);
    while (found.length < count - 1 && passed + leg >= found.length * step - 1e-9) {
      const part = (found.length * step - passed) / leg;
      found.push([0, 1].map(axis => points[i - 1][axis] + part * (points[i][axis] - points[i - 1][axis])));
    }
    passed += leg;
  }
  return [...found, points.at(-1)];
}

function metres([lat1, lng1], [lat2, lng2]) {
  const north = Math.sin(((lat2 - lat1) * RADIANS) / 2);
  const east = Math.sin(((lng2 - lng1) * RADIANS) / 2);
  const squared = north ** 2 + Math.cos(lat1 * RADIANS) * Math.cos(lat2 * RADIANS) * east ** 2;
  return 2 * EARTH * Math.asin(Math.sqrt(squared));
}
const lineLength = line =>
  line.reduce(
    (sum, segment) => sum + segment.slice(1).reduce((all, point, i) => all + metres(segment[i], point), 0),
    0,
  );

/** The figure on the ground, its first point at the start. */
function lay(figure, [latitude, longitude], scale) {
  const [x0, y0] = figure[0][0];
  const degree = RADIANS * EARTH;
  return figure.map(segment =>
    segment.map(([x, y]) => [
      latitude + ((y - y0) * scale) / degree,
      longitude + ((x - x0) * scale) / (degree * Math.cos(latitude * RADIANS)),
    ]),
  );
}

const isInside = ([latitude, longitude]) =>
  latitude >= BOX.south && latitude <= BOX.north && longitude >= BOX.west && longitude <= BOX.east;

/** Lets the outline begin where the whole figure finds its place round the start. */
function place([name, totalDistance, start, segments]) {
  const parts = segments.map(([points, count]) => spread(points, count));
  const [outline] = parts;
  const isClosed = distance(outline[0], outline.at(-1)) < 0.01;
  for (let turn = 0; turn < (isClosed ? outline.length - 1 : 1); turn++) {
    const turned = isClosed ? [...outline.slice(turn, -1), ...outline.slice(0, turn + 1)] : outline;
    const figure = [turned, ...parts.slice(1)];
    let scale = 1000;
    for (let round = 0; round < 5; round++) scale *= totalDistance / lineLength(lay(figure, start, scale));
    const line = lay(figure, start, scale);
    if (line.flat().every(isInside)) return {trackName: name, totalDistance, polylines: line};
  }
  throw new Error(`${name} doesn't fit into the city.`);
}

const round = value => Number(value.toFixed(6));
const text = SAMPLES.map(place).map(({trackName, totalDistance, polylines}) => {
  const line = polylines.map(segment => segment.map(point => point.map(round)));
  return `  {\n    trackName: '${trackName}',\n    totalDistance: ${totalDistance},\n    polylines: ${JSON.stringify(line)},\n  },`;
});
writeFileSync(
  new URL('../src/maps/routes/sampleLines.ts', import.meta.url),
  `// Made by scripts/routeSamples.mjs.
import type {LatLng} from '@/types/track';

type Sample = {trackName: string; totalDistance: number; polylines: LatLng[][]};

// biome-ignore format: a line each
export const SAMPLES: Sample[] = [
${text.join('\n')}
];
`,
);
