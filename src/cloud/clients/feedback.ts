/*
 * Sends a runner's feedback and reads back the newest text with its reply, through either of two
 * back ends behind one interface. Both take the device id from GlobalState.config at the moment of
 * the call. What is read passes through the same raw form and toComment, so callers get one
 * CommentRecord whichever back end answered.
 */
import {getSysDateTime} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {isRecord, line, or, page, type Read, record} from '@/shell/shapes';
import {type Answer, check, firstOf, map, none, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

/** What a runner wrote to the developer, and the reply. */
export type CommentRecord = {id: string; text: string; answer: string; readDate: string};

export type FeedbackClient = {
  /** The newest feedback of this installation. */
  GetComment_LastOne(): Promise<Answer<CommentRecord>>;
  AddComment(text: string): Promise<Answer<unknown>>;
  /** Marks the reply as read. */
  SetCommentOK(id: string): Promise<Answer<unknown>>;
};

const raw = record({
  objectId: line,
  commentNo: line,
  data: page,
  question: page,
  answer: or(page, ''),
  readDate: or(line, ''),
});

/**
 * Takes commentNo before objectId and question before data, so one function fits both namings;
 * data is the name under which the Bmob client writes the text.
 */
const toComment = ({
  objectId,
  commentNo,
  data,
  question,
  answer,
  readDate,
}: Read<typeof raw>): CommentRecord => ({
  id: commentNo ?? objectId ?? '',
  text: question ?? data ?? '',
  answer,
  readDate,
});

export const bmobFeedback = (bmob: Bmob): FeedbackClient => ({
  async GetComment_LastOne() {
    const {deviceId_init: deviceId} = GlobalState.config;
    // Without a device id there is nothing to search by, so no request goes out.
    if (!deviceId) return none;
    const answer = await bmob.find('comment', {limit: 1, order: '-createdAt', where: {deviceId}});
    return map(readAs(firstOf(answer), raw), toComment);
  },
  AddComment(text) {
    const {deviceId_init: deviceId, nickName} = GlobalState.config;
    return bmob.create('comment', {deviceId, nickName, data: text});
  },
  SetCommentOK: id => bmob.change('comment', id, {readDate: getSysDateTime()}),
});

/** What the server says about a new text is its own affair, but it says something. */
const isTold = (value: unknown): value is object => isRecord(value) && Object.keys(value).length > 0;

export const ownFeedback = (server: OwnServer): FeedbackClient => ({
  async GetComment_LastOne() {
    const {deviceId_init: deviceId} = GlobalState.config;
    const comment = map(readAs(await server.get('/getComment', {deviceId}), raw), toComment);
    // A record with neither commentNo nor objectId gets the id '' and counts as no feedback, since
    // SetCommentOK couldn't name it.
    return comment.is === 'found' && !comment.value.id ? none : comment;
  },
  async AddComment(question) {
    const {deviceId_init: deviceId, nickName} = GlobalState.config;
    return check(await server.post('/addComment', {deviceId, nickName, question}), isTold);
  },
  SetCommentOK: commentNo => server.get('/setCommentRead', {commentNo}),
});
