namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>What the mouse rests on is named here, over all screens, and beside the buttons around it, if there is room near by.</summary>
public class TipBubble : Component
{
    const float Distance = 10, Margin = 12, Step = 12;

    /// <summary>In steps: farther away nobody would know what it names.</summary>
    const int Near = 8;

    public static TipBubble inst;

    readonly List<MButton> _buttons = [];
    UiRect _place;
    Label _text, _more;

    public void Show(UiRect over, string text, string more)
    {
        (_text.Text, _more.Text, _more.Object.Active) = (text, more, more != "");
        Object.Active = true;
        _place.Shift = Beside(over);
    }

    public void Hide() => Object.Active = false;

    protected override void OnCreated() => inst = this;

    /// <summary>Rather above or below it than left or right, and rather towards the middle of the window. Where all is taken, it covers as little of other buttons as it can.</summary>
    Vector2 Beside(UiRect over)
    {
        Box thing = BoxOf(over);
        Vector2 half = _place.Size / 2, window = Object.Parent!.Get<UiRect>()!.Size, low = half + new Vector2(Margin), high = Vector2.Max(low, window - low);
        int up = thing.Center.Y < window.Y / 2 ? 1 : -1, right = thing.Center.X < window.X / 2 ? 1 : -1;
        Vector2[] sides = [new(0, up), new(0, -up), new(right, 0), new(-right, 0)];
        Scenes.All(_buttons);
        Box[] others = [.. _buttons.Where(button => button != over.GetInParents<MButton>() && button.IsInReach()).Select(static button => BoxOf(button.Root))];
        var places =
            from step in Enumerable.Range(0, Near)
            from side in sides
            select Box.FromCenter(Vector2.Clamp(thing.Center + side * (thing.Size / 2 + half + new Vector2(Distance + step * Step)), low, high), 2 * half);
        Box leastBad = places.Take(sides.Length).MinBy(place => others.Sum(other => Common(place, other)));
        return places.FirstOrDefault(place => !others.Append(thing).Any(place.Overlaps), leastBad).Center;
    }

    /// <summary>The area in which both lie.</summary>
    static float Common(Box one, Box other)
    {
        Vector2 size = one.ClampedTo(other).Size;
        return size.X * size.Y;
    }

    /// <summary>In the units of the bubble's canvas.</summary>
    static Box BoxOf(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.Corners(corners);
        Canvas canvas = rect.GetInParents<Canvas>()!;
        foreach (ref Vector2 corner in corners)
            corner = canvas.ToPixel(corner) / inst.GetInParents<Canvas>()!.Factor;
        return Box.Around(corners);
    }

    internal static SceneObject Build()
    {
        var bubble = new TipBubble { _place = UiRect.At(Anchor.BottomLeft, default), _text = Make.Small(), _more = Make.Small() };
        (bubble._place.Pivot, bubble._text.Color) = (Anchor.Center, Paint.Cream);
        return new("Tips")
        {
            new Canvas { Order = CanvasOrder.Tips },
            new SceneObject("tip", active: false)
            {
                bubble, bubble._place, new UiGroup { BlocksPointer = false }, Make.Plate("counter"), new Column { Padding = new(16, 8) }, new FitContent { Width = true }, bubble._text.Object, bubble._more.Object,
            },
        };
    }
}
