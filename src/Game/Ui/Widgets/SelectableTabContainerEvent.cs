namespace Mirevale.Ui.Widgets;

public delegate void SelectableTabContainerEvent<TData>(int index, TData? data);
