namespace Mirevale.Ui.Widgets.Tabs;

public readonly record struct SelectableTabClickArgs(bool ForceNotify);
