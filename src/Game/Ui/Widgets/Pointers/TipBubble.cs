namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>What the mouse rests on is named here, above, below or beside it.</summary>
public class TipBubble : Component
{
    const float Distance = 10, Margin = 12;

    public static TipBubble inst;

    UiRect _place;
    Label _text, _more;

    public void Show(UiRect over, string text, string more, bool isBeside)
    {
        (_text.Text, _more.Text, _more.Object.Active) = (text, more, more != "");
        Object.Active = true;
        var canvas = Object.Parent!.Get<UiRect>()!;
        Vector2 window = canvas.Size;
        Span<Vector2> corners = stackalloc Vector2[4];
        over.Corners(corners);
        (Vector2 low, Vector2 high) = (canvas.Object.ToLocal(corners[0]) + window / 2, canvas.Object.ToLocal(corners[2]) + window / 2);
        float half = _place.Size.X / 2 + Margin, middle = Math.Clamp((low.X + high.X) / 2, half, Math.Max(half, window.X - half));
        (_place.Pivot, _place.Shift) = isBeside ? (Spot.Left, new Vector2(high.X + Distance, (low.Y + high.Y) / 2))
            : low.Y < window.Y / 2 ? (Spot.Bottom, new(middle, high.Y + Distance))
            : (Spot.Top, new(middle, low.Y - Distance));
    }

    public void Hide() => Object.Active = false;

    protected override void OnCreated() => inst = this;

    internal static SceneObject Build()
    {
        var bubble = new TipBubble { _place = UiRect.At(Spot.BottomLeft, default), _text = Make.Small(), _more = Make.Small() };
        bubble._text.Color = Paint.Cream;
        return new("tip", active: false)
        {
            bubble, bubble._place, new UiGroup { BlocksPointer = false }, Make.Plate("counter"), new Column { Padding = new(16, 8) }, new FitContent { Width = true }, bubble._text.Object, bubble._more.Object,
        };
    }
}
