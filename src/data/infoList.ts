import {beatText} from '@/shell/beat';
import type {Config} from '@/types/config';
import type {ToolPageParams} from '@/types/tools';
import type {IconName} from '@/ui/Icon';

/** What decides which rows there are and what they say. */
export type InfoFacts = {
  isIOS: boolean;
  isAdmin: boolean;
  /** The cloud's record of the app lets iPhones show the pages with codes and thanks. */
  canThank: boolean;
  version: string;
  /** Pages on the web; an address that nobody has set is empty. */
  helpURL: string;
  ttsURL: string;
  versionURL: string;
};

export type InfoRow = {
  description: string;
  icon: IconName;
  /** The screen that the row opens. Without one, its address opens outside the app. */
  component?: string;
  url?: string;
  /** `false` hides the row. */
  enable?: boolean;
};

export type InfoBlock = {title: string; rows: InfoRow[]};

type Metronome = Pick<
  Config,
  'metronome' | 'metronomeType' | 'metronomeFix' | 'metronomeMin' | 'metronomeMax'
>;

export const toInfoParams = ({description, url}: InfoRow): ToolPageParams => ({
  description,
  subTitle: '',
  from: 'INFO_LIST',
  mode: '',
  url,
});

/** All that a user may open. */
export const infoList = (facts: InfoFacts, metronome: Metronome) =>
  allBlocks(facts, metronome)
    .map(({title, rows}) => ({
      title,
      rows: rows.filter(({enable}) => enable !== false),
    }))
    .filter(({rows}) => rows.length > 0);

function allBlocks(
  {isIOS, isAdmin, canThank, version, helpURL, ttsURL, versionURL}: InfoFacts,
  metronome: Metronome,
): InfoBlock[] {
  const hasThanks = !isIOS || canThank;
  return [
    {
      title: ' - Topic - ',
      rows: [{description: '干货文章', component: 'TopicTab', icon: 'FontAwesome/file-text-o'}],
    },
    {
      title: ' - Setting - ',
      rows: [
        {description: '一般设置', component: 'SettingPage', icon: 'Ionicons/settings-outline'},
        {
          description: '我的目标成绩→ZIZ训练配速',
          component: 'SetMyFinishTimePage',
          icon: 'MaterialCommunityIcons/target',
        },
        {
          description: '我的目标成绩→跑力训练配速',
          component: 'DanielTime',
          icon: 'MaterialCommunityIcons/target',
        },
        {description: '饼图的配速区间', component: 'SetPaceZone', icon: 'FontAwesome/pie-chart'},
        {
          description: `节拍器 ${metronome.metronome ? beatText(metronome) : ''}`,
          component: 'SetMetronome',
          icon: 'MaterialCommunityIcons/metronome',
        },
        {description: '心率区间', component: 'SetBpmZone', icon: 'FontAwesome/heartbeat'},
        {description: '蓝牙心率设备', component: 'BlueTooth', icon: 'FontAwesome/bluetooth'},
      ],
    },
    {
      title: ' - Data - ',
      rows: [
        {description: '我的PB', component: 'MyPB', icon: 'MaterialCommunityIcons/medal'},
        {description: '我的跑鞋', component: 'Shoe_List', icon: 'MaterialCommunityIcons/shoe-sneaker'},
        {
          description: '联接郁金香运动，同步手表数据',
          component: 'ConnectYJX',
          icon: 'MaterialCommunityIcons/watch-variant',
        },
        {
          description: '压缩・合并・重构・清除数据',
          component: 'ClearData',
          icon: 'MaterialCommunityIcons/database-cog-outline',
        },
        {description: '批量导入导出', component: 'DataIO', icon: 'MaterialCommunityIcons/database-sync'},
      ],
    },
    {
      title: ' - Help - ',
      rows: [
        {
          description: '黑仔审核',
          component: 'ConfirmVIP',
          icon: 'MaterialCommunityIcons/account-check-outline',
          enable: isAdmin,
        },
        {description: '🌟使用说明(pdf)🌟', url: helpURL, icon: 'FontAwesome/book'},
        {
          description: '意见反馈',
          component: 'Comment',
          icon: 'MaterialCommunityIcons/comment-processing-outline',
        },
        {
          description: '下载 TTS 引擎（TextToSpeech 文本转语音）',
          url: ttsURL,
          icon: 'MaterialCommunityIcons/account-voice',
          enable: !isIOS,
        },
        {
          description: '测试：Storage',
          component: 'TestStorage',
          icon: 'MaterialIcons/sd-storage',
          enable: isAdmin,
        },
      ],
    },
    {
      title: ' - About - ',
      rows: [
        {description: 'StridonApp二维码', component: 'QR', icon: 'FontAwesome/qrcode', enable: hasThanks},
        {
          description: '众筹 - 感谢有你🙇\u200d',
          component: 'Thanks',
          icon: 'MaterialCommunityIcons/charity',
          enable: hasThanks,
        },
        {
          description: '关于StridonApp',
          component: 'About',
          icon: 'MaterialCommunityIcons/information-outline',
        },
        {
          description: `版本履历 ${version}`,
          component: 'OpenUrl',
          url: versionURL,
          icon: 'Octicons/versions',
        },
      ],
    },
  ];
}
