namespace Mirevale.Ui.Widgets;

public readonly record struct SelectableTabClickArgs(bool ForceNotify);
