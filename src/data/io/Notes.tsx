import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';

const LINES = [
  '\u3000[.gpx]、[.tcx]、[.fit]只含规定的数据，专用的[.pace]文件可保持Stridon的原始数据：包括跑步、交叉训练、跑鞋、计划、路线、倒计日、行李备忘录等数据。 纯路线[.gpx]文件将导入[跑步 - 路线]。',
  '\u3000用[选择文件]选中对象文件或zip文件后，批量导入。',
  '\u3000具体操作请参考[信息-使用说明pdf]。',
  '',
  '------Garmin导出------',
  'connect app---自己头像---右上角【编辑】---个人资料隐私---最底下---管理garmin账号---跳转网站---最底下---管理数据---请求导出---等待邮件---邮件链接---下载zip',
  '',
  '------换手机------',
  '1. 旧手机：[批量导出]，把zip文件存储或发送到新手机',
  '2. 新手机：[批量导入]里[选择文件]，选中zip文件',
  '3. [批量导入]',
  '⚠\uFE0F注意：卸载时，导入的文件会被删掉，请及时备份⚠\uFE0F',
];

/** How files come in and go out. */
export const Notes = () => (
  <Text size={11} selectable style={styles.notes}>
    {LINES.map((line, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines are fixed
      <Text key={index} size={11} style={line.startsWith('---') && styles.heading}>
        {`${line}\n`}
      </Text>
    ))}
  </Text>
);

const styles = StyleSheet.create({
  notes: {
    padding: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    color: palette.muted,
  },
  heading: {color: 'black'},
});
