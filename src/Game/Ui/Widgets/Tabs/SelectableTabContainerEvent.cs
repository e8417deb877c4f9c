namespace Mirevale.Ui.Widgets.Tabs;

public delegate void SelectableTabContainerEvent<TData>(int index, TData? data);
