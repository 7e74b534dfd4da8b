import {isEmpty} from '@/shell/CommonUtil';
import {ADMIN_2_ID} from '@/shell/Constants';
import type {Config} from '@/types/config';
import type {RunSummary} from '@/types/run';
import type {DeviceRecord} from './clients/devices';

type Ids = Pick<Config, 'deviceId_init' | 'deviceId_upload'>;

/** Who may see how often everybody came. An id that a build doesn't set is nobody's. */
export const seesAttendance = ({isAdmin, deviceId_init}: Pick<Config, 'isAdmin' | 'deviceId_init'>) =>
  isAdmin || (ADMIN_2_ID !== '' && deviceId_init === ADMIN_2_ID);

/** The id under which this runner's backups lie: that of another phone, or this installation's own. */
export const backupId = ({deviceId_upload, deviceId_init}: Ids) => deviceId_upload || deviceId_init;

/** Whether the run has a copy in the cloud under a backup id. */
export const isUploaded = ({objectId, deviceId}: Pick<RunSummary, 'objectId' | 'deviceId'>, backup: string) =>
  !isEmpty(objectId) && deviceId === backup;

/** The settings that follow from what the cloud knows of an installation. */
export const settingsOf = (record: DeviceRecord) => ({
  deviceId_upload: record.uploadId || record.id,
  nickName: record.nickName || '',
  isAdmin: record.isAdmin === true,
  isStridon: record.isStridon === true,
  isMorvel: record.isMorvel === true,
  objectId_shoe: record.shoe || '',
});
