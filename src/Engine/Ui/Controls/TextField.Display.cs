using System.Numerics;

namespace Engine;

public sealed partial class TextField
{
    const float CaretWidth = 2, BlinkInterval = 0.5f;

    readonly TextBlock _ruler = new();
    readonly BoxGraphic _selection = new() { CatchesPointer = false };
    readonly Image _caret = new() { CatchesPointer = false };
    double _blinkStart;

    /// <summary>How far the text is scrolled left and up, and the resulting position of its top-left corner.</summary>
    Vector2 _scrolled, _textOrigin;

    string Visible => Kind == TextKind.Password ? new('•', Text.Length) : Text;

    internal override void Attach(SceneObject to)
    {
        base.Attach(to);
        to.Add(new SceneObject("Selection") { _selection });
        to.Add(new SceneObject("Placeholder") { Placeholder });
        to.Add(new SceneObject("Text") { Label });
        to.Add(new SceneObject("Caret") { _caret });
        Show();
    }

    protected override void OnFrame() => ShowCaret();

    void IClick.OnClick(UiPointer pointer)
    {
        bool isFirst = !IsFocused;
        Vector2 position = pointer.PositionIn(Object) - Object.Rect!.Rect.Low - _textOrigin;   // measured before editing starts, because that scrolls a long text to its end
        Edit();
        if (isFirst && Kind == TextKind.Number)
            return;
        MoveTo((int)(-position.Y / _ruler.LineHeight), position.X);
        Show();
    }

    void Show()
    {
        _blinkStart = Clock.RealNow;
        Label.Text = RichText.Escape(Visible);
        Placeholder.Enabled = Text == "";
        _selection.Color = Label.Color.Faded(IsFocused ? 0.3f : 0);
        ShowCaret();
        Arrange();
    }

    void ShowCaret() => _caret.Color = Label.Color.Faded(IsFocused && (Clock.RealNow - _blinkStart) % (2 * BlinkInterval) < BlinkInterval ? 1 : 0);

    SizeRequest IMeasurable.Width => new SizeRequest(0, Math.Max(Placeholder.Width, Label.Width)) + Insets.Size.X;
    SizeRequest IMeasurable.HeightFor(float width) => SizeRequest.Fixed(Lines * UpdateRuler().LineHeight + Insets.Size.Y);

    /// <summary>Places the text, and scrolls it if it doesn't fit, so the caret stays visible.</summary>
    void ILayout.Arrange(Vector2 size)
    {
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PlaceByAnchors(new(default, size));
        Vector2 room = size - Insets.Size;
        _ruler.MaxSize = room with { Y = float.PositiveInfinity };
        float lineHeight = UpdateRuler().LineHeight;
        var text = new Vector2(Lines > 1 ? room.X : _ruler.Width + CaretWidth, _ruler.Height);
        (int line, float left) = CaretLocation;
        Vector2 caret = new(left, line * lineHeight), spare = Vector2.Max(default, room - text);
        _scrolled = IsFocused ? new(ScrollToCaret(_scrolled.X, caret.X, CaretWidth, text.X, room.X), ScrollToCaret(_scrolled.Y, caret.Y, lineHeight, text.Y, room.Y)) : default;
        _textOrigin = new(Insets.Left - _scrolled.X + spare.X * (int)Label.Align / 2, size.Y - Insets.Top + _scrolled.Y - (Lines > 1 ? 0 : spare.Y / 2));

        Put(Placeholder, default, new(room.X, lineHeight));
        Put(Label, default, text);
        Put(_caret, caret, new(CaretWidth, lineHeight));
        Put(_selection, default, text);
        UpdateSelection(text.Y);

        void Put(Component part, Vector2 position, Vector2 size) => part.Object.Rect!.Place(_textOrigin + new Vector2(position.X, -position.Y - size.Y), size);
    }

    /// <summary>Returns the new scroll position, which moves no further than necessary to show the caret.</summary>
    static float ScrollToCaret(float now, float caret, float thickness, float text, float room) =>
        Math.Max(0, Math.Min(Math.Max(now, caret + thickness - room), Math.Min(caret, text - room)));

    /// <summary>Highlights each character separately, because right-to-left text can split a selection in two.</summary>
    void UpdateSelection(float top)
    {
        _selection.Boxes.Clear();
        int from = ToShownIndex(_edited.From), to = ToShownIndex(_edited.To), last = _ruler.CaretAt(to).Line;
        for (int line = _ruler.CaretAt(from).Line; line <= last; line++)
        {
            float high = top - line * _ruler.LineHeight, low = high - _ruler.LineHeight;
            foreach ((int index, float left, float behind, _) in _ruler.CaretsIn(line))
                if (index >= from && index < to)
                    _selection.Boxes.Add(new(new(MathF.Min(left, behind), low), new(MathF.Max(left, behind), high)));
        }
    }

    (int Line, float Left) CaretLocation => UpdateRuler().CaretAt(ToShownIndex(_edited.Caret), _edited.IsAtLineEnd);

    /// <summary>Converts an index to one in the displayed text, which has an invisible joiner after each opening bracket.</summary>
    int ToShownIndex(int index) => index + Visible.AsSpan(0, index).Count('<');

    void MoveTo(int line, float left) => MoveTo(UpdateRuler().CaretsIn(line).MinBy(position => MathF.Abs(position.X - left)));

    void MoveTo(CaretPosition position) => _edited.MoveTo(position.Index - Label.Text.AsSpan(0, position.Index).Count(RichText.Escape("<")), IsShiftHeld, position.IsAtLineEnd);

    TextBlock UpdateRuler()
    {
        _ruler.Text = RichText.Escape(Visible);
        _ruler.FontSize = Label.FontSize;
        _ruler.Bold = Label.Bold;
        _ruler.Wraps = Label.Wraps;
        return _ruler;
    }
}
