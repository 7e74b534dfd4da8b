/*
 * Turns the text of a stored run into a cloud record: it is parsed and checked, its track thinned,
 * its size measured, its heart rates compressed, and the rest sent through AddDataTransfer. Each
 * outcome after parsing is told as a text; malformed JSON rejects and is left to the caller.
 */
import {openCloudClient} from '@/cloud';
import {sender} from '@/cloud/request';
import {ALPHA_MAX_UPLOAD} from '@/records/GeoUtil';
import {CompressGPSLine_upload_Array2Array, CompressGPSLine_upload_Json2Array} from '@/records/RunDataUtil';
import {isPacked} from '@/records/track/line';
import {compressHeart2} from '@/shell/CommonUtil';
import {BMOB_MAX_LENGTH} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {storedRun} from '@/shell/tables/run';
import type {StoredRunDetail} from '@/types/run';

/** Stores a run, given as the phone keeps it, in the Bmob cloud, and answers what the user is to know. */
export async function uploadRun(text: string): Promise<string> {
  const run = storedRun(JSON.parse(text));
  if (!run) return '\r\n不是跑步数据';
  const {gpsMode, polylines, heartRateData, kbn, date} = run;
  // Heart rates are taken out here and put back below only when there are some, so an empty list
  // isn't sent.
  const {heartRateData: _, ...rest} = run;
  const thin = gpsMode && polylines?.length ? {...rest, polylines: thinOut(polylines)} : rest;
  // Measured with the thinned track but the heart rates still uncompressed; the user is told this
  // same number.
  const {length} = JSON.stringify({...thin, heartRateData});
  if (length > BMOB_MAX_LENGTH) return `\r\n数据太大，不能上传，请反馈！谢谢\n\n${date} ${length}`;

  const data = heartRateData?.length ? {...thin, heartRateData: compressHeart2(heartRateData)} : thin;
  const {backup} = openCloudClient(sender());
  const answer = await backup.AddDataTransfer(GlobalState.config.deviceId_upload, kbn, date, data);
  return answer.is === 'found'
    ? `\n\n${date}\r\n 长：${length}\r\n ID：${answer.value}`
    : '\r\n 网络链接失败!请稍候再试。';
}

/**
 * The two stored forms of a track need different functions, but share the same limit.
 */
const thinOut = (line: NonNullable<StoredRunDetail['polylines']>) =>
  isPacked(line)
    ? CompressGPSLine_upload_Array2Array(line, ALPHA_MAX_UPLOAD)
    : CompressGPSLine_upload_Json2Array(line, ALPHA_MAX_UPLOAD);
