import {expect, test} from 'vitest';
import {receivedName} from './receivedName';

test.each([
  ['content://downloads/document/raw%3A%2Fstorage%2Femulated%2F0%2F%E6%99%A8%E8%B7%91.gpx', '', '晨跑.gpx'],
  ['content://chat/attachment/run.gpx.txt', '', 'run.gpx.txt'],
  ['content://chat/attachment/80%.gpx', '', '80%.gpx'],
  ['content://downloads/document/msf%3A62', '\ufeff<?xml version="1.0"?>\n<gpx>', '62.gpx'],
  ['content://downloads/document/63', '<TrainingCenterDatabase>', '63.tcx'],
  ['content://downloads/document/64', '\x0e\x10\x00\x00\x00\x00\x00\x00.FIT', '64.fit'],
  ['content://downloads/document/65', btoa('{"kbn":"time"}'), '65.pace'],
  ['content://downloads/document/66', 'PK\x03\x04', '66.zip'],
  ['content://files/..%2F..%2Fdatabases%2Fstore', '?', 'store'],
])('%s', (address, content, name) => {
  expect(receivedName(address, new TextEncoder().encode(content))).toBe(name);
});
