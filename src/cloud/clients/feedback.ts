import {fits} from '@/records/formats/shapes';
import {getSysDateTime} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {type Answer, check, firstOf, map, none} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {lines, pages} from '../shapes';

/** What a runner wrote to the developer, and the reply. */
export type CommentRecord = {id: string; text: string; answer: string; readDate: string};

export type FeedbackClient = {
  /** The newest feedback of this installation. */
  GetComment_LastOne(): Promise<Answer<CommentRecord>>;
  AddComment(text: string): Promise<Answer<unknown>>;
  /** Marks the reply as read. */
  SetCommentOK(id: string): Promise<Answer<unknown>>;
};

type Raw = {
  objectId?: string;
  commentNo?: string;
  data?: string;
  question?: string;
  answer?: string;
  readDate?: string;
};

const isRaw = (value: unknown): value is Raw =>
  fits(value, {...lines('objectId', 'readDate'), ...pages('data', 'question', 'answer')});

const toComment = ({objectId, commentNo, data, question, answer, readDate}: Raw): CommentRecord => ({
  id: String(commentNo ?? objectId ?? ''),
  text: question ?? data ?? '',
  answer: answer ?? '',
  readDate: readDate ?? '',
});

export const bmobFeedback = (bmob: Bmob): FeedbackClient => ({
  async GetComment_LastOne() {
    const {deviceId_init: deviceId} = GlobalState.config;
    if (!deviceId) return none;
    const answer = await bmob.find('comment', {limit: 1, order: '-createdAt', where: {deviceId}});
    return map(check(firstOf(answer), isRaw), toComment);
  },
  AddComment(text) {
    const {deviceId_init: deviceId, nickName} = GlobalState.config;
    return bmob.create('comment', {deviceId, nickName, data: text});
  },
  SetCommentOK: id => bmob.change('comment', id, {readDate: getSysDateTime()}),
});

export const ownFeedback = (server: OwnServer): FeedbackClient => ({
  async GetComment_LastOne() {
    const {deviceId_init: deviceId} = GlobalState.config;
    const comment = map(check(await server.get('/getComment', {deviceId}), isRaw), toComment);
    return comment.is === 'found' && !comment.value.id ? none : comment;
  },
  AddComment(question) {
    const {deviceId_init: deviceId, nickName} = GlobalState.config;
    return server.post('/addComment', {deviceId, nickName, question});
  },
  SetCommentOK: async commentNo => (commentNo ? server.get('/setCommentRead', {commentNo}) : none),
});
