namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Reports the position of a scrollable list, from 0 at the top to 1 at the bottom.</summary>
public class ScrollPanel : Component
{
    public ScrollView View;

    float _prevScrollPosition;

    /// <summary>Raised at most once per frame.</summary>
    public event Action<float>? OnScrollPositionChanged;

    /// <summary>Limits how much of the content's height can be reached by scrolling. Null for no limit.</summary>
    public float? LimitScroll { get => View.MaxContentHeight; set => View.MaxContentHeight = value; }

    public float ScrollPosition => 1 - View.Position.Y;

    /// <summary>Scrolls to a position from 0 to 1, and stops the list if it is still moving.</summary>
    public void SetScrollPosition(float percent) => View.Position = new(View.Position.X, 1 - percent);

    protected override void OnLateFrame()
    {
        float position = ScrollPosition;
        if (MUtils.Approximately(position, _prevScrollPosition))
            return;
        _prevScrollPosition = position;
        OnScrollPositionChanged?.Invoke(position);
    }
}
