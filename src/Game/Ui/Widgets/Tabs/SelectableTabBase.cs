namespace Mirevale.Ui.Widgets.Tabs;

/// <summary>A tab that asks its strip to select it when it is clicked.</summary>
public class SelectableTabBase : Component
{
    readonly EngineLogger _log = new("SelectableTabBase");

    /// <summary>Whether a click on the selected tab counts again.</summary>
    public bool ForceNotifyOnClick;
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
