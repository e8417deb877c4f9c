namespace Mirevale.Ui.Widgets.Tabs;

/// <summary>A tab that is selected when the player clicks it.</summary>
public class SelectableTabBase : Component
{
    readonly EngineLogger _log = new("SelectableTabBase");

    public bool ForceNotifyOnClick;   // report clicks even if the tab is already selected
    public SelectableTabBaseCommon Common;

    public event Action<SelectableTabClickArgs>? OnSelectableElementClick;

    public bool IsSelectable { get => Common.IsSelectable; set => Common.IsSelectable = value; }

    public void Select(bool select) => Common.CanvasGroup.Alpha = select ? Common.SelectedAlpha : Common.NotSelectedAlpha;

    protected override void OnCreated() => Common.Button.OnClickEvent += OnClick;

    void OnClick()
    {
        if (!IsSelectable)
            return;
        _log.Info("SelectableTabBase Click");
        OnSelectableElementClick?.Invoke(new(ForceNotifyOnClick));
    }
}
