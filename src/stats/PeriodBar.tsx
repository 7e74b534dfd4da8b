import {Pressable, StyleSheet, View} from 'react-native';
import {DropDown} from '@/ui/DropDown';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {pageSizes} from './period';
import type {Period} from './usePeriod';

type PeriodBarProps = {
  period: Period;
  onYearCalendar: () => void;
  /** Hears how many days a page has from now on. */
  onPageSize: (size: number) => void;
};

/** Leads from one period to the next, or to any of them. */
export function PeriodBar({period, onYearCalendar, onPageSize}: PeriodBarProps) {
  const {mode, month, days, pageSize, bounds, dayCount} = period;

  if (mode === '日') {
    if (dayCount <= 7) return null;
    return (
      <View style={styles.bar}>
        <Arrow side="left" label="前一页" onPress={period.pageAt(-1)} />
        <Text size={12}>每页</Text>
        <DropDown
          label="每页的天数"
          width={84}
          value={`${pageSize} 日`}
          items={pageSizes(dayCount).map(size => `${size} 日`)}
          onSelect={index => {
            const size = pageSizes(dayCount)[index];
            onPageSize(size);
            period.setPageSize(size);
          }}
        />
        <Text size={12}>/ {dayCount} 日</Text>
        <Text size={12}>
          {days.page} / {Math.ceil(dayCount / pageSize)} 页
        </Text>
        <Arrow side="right" label="后一页" onPress={period.pageAt(1)} />
      </View>
    );
  }

  const {first, last} = bounds;
  const years = Array.from({length: last.year - first.year + 1}, (_, back) => last.year - back);
  const year =
    years.length > 1 ? (
      <DropDown
        label="年"
        width={92}
        value={`${month.year} 年`}
        items={years.map(number => `${number} 年`)}
        onSelect={index => period.pick({year: years[index]})}
      />
    ) : (
      <Text size={13}>{month.year} 年</Text>
    );

  if (mode === '年') {
    return (
      <View style={styles.bar}>
        <Arrow side="left" label={String(month.year - 1)} isShown onPress={period.yearAt(-1)} />
        <View style={styles.middle}>
          {year}
          <Pressable
            role="button"
            aria-label="年度跑历"
            onPress={onYearCalendar}
            onLongPress={onYearCalendar}
            style={styles.icon}
          >
            <Icon name="MaterialCommunityIcons/calendar-month" color={palette.accent} />
          </Pressable>
        </View>
        <Arrow side="right" label={String(month.year + 1)} isShown onPress={period.yearAt(1)} />
      </View>
    );
  }

  if (mode === '月') {
    const from = month.year === first.year ? first.month : 0;
    const to = month.year === last.year ? last.month : 11;
    const months = Array.from({length: to - from + 1}, (_, place) => from + place);
    return (
      <View style={styles.bar}>
        <Arrow side="left" label="前月" isShown onPress={period.monthAt(-1)} />
        <View style={styles.middle}>
          {year}
          <DropDown
            label="月"
            width={72}
            value={`${month.month + 1} 月`}
            items={months.map(number => `${number + 1} 月`)}
            onSelect={index => period.pick({month: months[index]})}
          />
        </View>
        <Arrow side="right" label="次月" isShown onPress={period.monthAt(1)} />
      </View>
    );
  }
  return null;
}

type ArrowProps = {
  side: 'left' | 'right';
  label: string;
  /** The label is also written beside the arrow. */
  isShown?: boolean;
  /** Without it there is nothing on that side. */
  onPress?: () => void;
};

export function Arrow({side, label, isShown, onPress}: ArrowProps) {
  const tint = onPress ? palette.accent : palette.off;
  const text = isShown && (
    <Text size={12} style={{color: tint}}>
      {label}
    </Text>
  );
  return (
    <Pressable role="button" aria-label={label} disabled={!onPress} onPress={onPress} style={styles.arrow}>
      {side === 'right' && text}
      <Icon name={`Entypo/chevron-${side}`} color={tint} />
      {side === 'left' && text}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.xs,
  },
  middle: {flexDirection: 'row', alignItems: 'center', gap: space.s},
  icon: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  arrow: {
    minWidth: TOUCH,
    height: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
