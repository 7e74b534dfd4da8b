const SITE_HINT = '（建议在郁金香运动的官网上绑定手表账号，郁金香运动app有时绑定不了）';
const WARNINGS = [
  '⚠\uFE0F如果多个郁金香账号同时绑定了一个手表账号，那么只会有1个郁金香账号里有数据，需要把没数据的注销掉。',
  '⚠\uFE0F如果微信登录的郁金香，请在郁金香运动里绑定手机号，然后退出郁金香，在登录页面选择忘记密码，设置密码后即可用手机号/密码登录。',
];

/** What a runner reads before linking the watch account; the address of the platform stands after the first text. */
export const INTRODUCTION = [
  'StridonApp不直接连跑步手表，但可对接“郁金香运动”，而“郁金香运动”几乎可以对接整个跑圈。',
  SITE_HINT,
  'StridonApp对接“郁金香运动”需要2步：\n①在“郁金香运动app”中联接跑步手表，\n②在StridonApp中联接“郁金香运动”。',
  '跑步手表---郁金香运动---Stridon',
  '联接郁金香时，需要输入您在郁金香的用户名（注册邮箱/手机号）和密码，用于授权Stridon访问您的郁金香数据。该画面由郁金香提供，Stridon读不到您输入的账户和密码。',
  '郁金香认证授权成功后，会返回一个临时令牌，Stridon用这个临时令牌去读取跑步数据。您也可以随时断开和郁金香的连接，令牌将立马失效。',
  '从郁金香同步来的跑步数据，保存在您的手机内，如果您删除了跑步结果，或者卸载Stridon，这些数据将从Stridon中消失，当然了您保存在郁金香的数据还在。',
  ['推荐用手机注册郁金香账号。', ...WARNINGS].join('\n'),
];

/** What a runner reads while the account is linked. */
export const LINKED = [
  '建议在郁金香运动的官网上绑定手表账号，郁金香运动app有时绑定不了',
  WARNINGS.join('\n'),
  [
    '⚠\uFE0F只允许读取最近10天的数据，请及时同步数据到Stridon。',
    '⚠\uFE0F可在[数据一览]画面，点击右下角的郁金香图标，批量读取，也可在[数据详细]画面，修改参数，换角度重读数据。',
    '⚠\uFE0F在同步数据时，可以根据不同的跑步训练，选择不同的分段条件，以便读取间歇跑、节奏跑、法特莱特等的分段数据。',
  ].join('\n'),
  [
    '⚠\uFE0F郁金香运动里显示的数据和手表是一致的， 但是郁金香运动同步出来的数据是经过郁金香计算过的， 尤其是对于有暂停休息的跑步数据，同步过来之后，会有一定的误差。',
    '⚠\uFE0F建议：同步到Stridon时，选择[Stridon根据GPS轨迹计算分段]，并选择合适的分段条件',
  ].join('\n'),
];
