namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Tells where a list stands: 0 is its top, 1 its end.</summary>
public class ScrollPanel : Component
{
    public ScrollView View;

    float _prevScrollPosition;

    /// <summary>At most once a frame, whatever moved it.</summary>
    public event Action<float>? OnScrollPositionChanged;

    /// <summary>Only so much of the content's height can be reached.</summary>
    public float? LimitScroll { get => View.MaxContentHeight; set => View.MaxContentHeight = value; }

    public float ScrollPosition => 1 - View.Position.Y;

    /// <summary>A list that still glides stops there.</summary>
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
