namespace Mirevale.Unused.Widgets;

/// <summary>Moves a UI element to a different parent, but keeps its position relative to another element's parent.</summary>
public class FollowAnchoredPosition : Component
{
    public UiRect MyRect;
    public UiRect MyNewParentRect;
    public UiRect TargetRect;

    Vector2 _anchoredPosition;

    protected override void OnStarted()
    {
        _anchoredPosition = MyRect.Shift;
        MyRect.Object.SetParent(MyNewParentRect.Object);
    }

    protected override void OnFrame() => MyRect.Object.Position = TargetRect.Object.Parent!.ToWorld(_anchoredPosition);
}
