/** The totals of a station's generation; labels are keys. */
export const TOTALS = [
  { field: 'powerGenerationToday', icon: 'icon_app_production-today_20', label: 'device.todayGe' },
  { field: 'powerGenerationMonth', icon: 'icon_app_E-thismonth_20', label: 'overview.monthGeCapacity' },
  { field: 'powerGenerationYear', icon: 'icon_app_E-thisyear_20', label: 'overview.yearGeCapacity' },
  { field: 'cumulativePowerGeneration', icon: 'icon_app_production-total_20', label: 'overView.TotalPowerGeneration' },
] as const;
