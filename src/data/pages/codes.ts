export type CodeLinks = {appStore: string; website: string; netdisk: string; wechat: string; alipay: string};

export type CodeRow = {
  title: string;
  /** What the code says. */
  code: string;
  /** What is copied and opened; a gift has no page. */
  url: string;
  memo: string;
};

/** The codes that a build has links for. On iPhones the store decides which of them may be shown. */
export function codeRows(
  {appStore, website, netdisk, wechat, alipay}: CodeLinks,
  {isIOS, canQR = false, canPay = false}: {isIOS: boolean; canQR?: boolean; canPay?: boolean},
): CodeRow[] {
  const link = (title: string, url: string, memo: string, enable = !isIOS || canQR) => ({
    row: {title, code: url, url, memo},
    enable,
  });
  return [
    link('iOS版下载', appStore, '苹果App Store检索Stridon', true),
    link(
      '安卓版下载',
      website && `${website}file/Stridon.apk`,
      `访问 ${website} \n或者微软bing检索"stridon"`,
    ),
    link('安卓版下载', netdisk, '百度网盘'),
    link('微信公众号', wechat, '\u3000打开微信扫一扫'),
    {
      row: {title: '支付宝打赏', code: alipay, url: '', memo: '喜欢stridon，支付宝捐赠，打赏作者'},
      enable: !isIOS || canPay,
    },
  ].flatMap(({row, enable}) => (enable && row.code ? [row] : []));
}

/** The supporters by their years, after those that the cloud names. */
export function supportersText(thanks: string | undefined, supporters: string): string {
  const years = supporters
    .split(';')
    .map(part => part.trim().split(/\s+/))
    .filter(([year]) => year)
    .map(([year, ...names]) => `\n----${year}----\n${names.join('  ')}`);
  return (thanks ? `${thanks}  ` : '') + years.join('\n');
}
