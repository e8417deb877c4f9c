namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Shows tooltips above all screens. Tries not to cover any buttons near the element a tooltip belongs to.</summary>
public class TooltipPopup : Component
{
    const float Distance = 10, Margin = 12, Step = 12;
    const int MaxSteps = 8;   // any further away, players couldn't tell which element the tooltip belongs to

    public static TooltipPopup inst;

    readonly List<MButton> _buttons = [];
    UiRect _rect;
    Label _text, _description;

    public void Show(UiRect element, string text, string description)
    {
        (_text.Text, _description.Text, _description.Object.Active) = (text, description, description != "");
        Object.Active = true;
        _rect.Shift = FindPosition(element);
    }

    public void Hide() => Object.Active = false;

    protected override void OnCreated() => inst = this;

    /// <summary>Finds a position above, below or beside the element that covers no other buttons. If there is none, covers as little as possible.</summary>
    Vector2 FindPosition(UiRect element)
    {
        Box target = GetCanvasBounds(element);
        Vector2 halfSize = _rect.Size / 2, window = Object.Parent!.Get<UiRect>()!.Size, low = halfSize + new Vector2(Margin), high = Vector2.Max(low, window - low);
        int up = target.Center.Y < window.Y / 2 ? 1 : -1, right = target.Center.X < window.X / 2 ? 1 : -1;
        Vector2[] sides = [new(0, up), new(0, -up), new(right, 0), new(-right, 0)];
        Scenes.All(_buttons);
        Box[] others = [.. _buttons.Where(button => button != element.GetInParents<MButton>() && button.CanBePressed()).Select(static button => GetCanvasBounds(button.Root))];
        var candidates =
            from step in Enumerable.Range(0, MaxSteps)
            from side in sides
            select Box.FromCenter(Vector2.Clamp(target.Center + side * (target.Size / 2 + halfSize + new Vector2(Distance + step * Step)), low, high), 2 * halfSize);
        Box fallback = candidates.Take(sides.Length).MinBy(candidate => others.Sum(other => GetOverlapArea(candidate, other)));
        return candidates.FirstOrDefault(candidate => !others.Append(target).Any(candidate.Overlaps), fallback).Center;
    }

    static float GetOverlapArea(Box a, Box b)
    {
        Vector2 size = a.ClampedTo(b).Size;
        return size.X * size.Y;
    }

    /// <summary>Returns an element's area in the units of the tooltip's canvas.</summary>
    static Box GetCanvasBounds(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetCorners(corners);
        Canvas canvas = rect.GetInParents<Canvas>()!;
        foreach (ref Vector2 corner in corners)
            corner = canvas.ToPixel(corner) / inst.GetInParents<Canvas>()!.Factor;
        return Box.Around(corners);
    }

    internal static SceneObject Build()
    {
        var popup = new TooltipPopup { _rect = UiRect.At(Anchor.BottomLeft, default), _text = UiKit.Caption(), _description = UiKit.Caption() };
        (popup._rect.Pivot, popup._text.Color) = (Anchor.Center, Palette.Cream);
        return new("Tips")
        {
            new Canvas { Order = CanvasOrder.Tooltips },
            new SceneObject("tip", active: false)
            {
                popup, popup._rect, new UiGroup { BlocksPointer = false }, UiKit.PanelImage("counter"), new Column { Padding = new(16, 8) }, new FitContent { Width = true }, popup._text.Object, popup._description.Object,
            },
        };
    }
}
