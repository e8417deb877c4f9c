using System.Numerics;

namespace Engine;

public sealed partial class TextField
{
    const float CaretWidth = 2, BlinkInterval = 0.5f;   // UI units and seconds

    readonly TextBlock _measuringText = new();
    readonly BoxGraphic _selection = new() { CatchesPointer = false };
    readonly Image _caret = new() { CatchesPointer = false };
    double _blinkStart;

    /// <summary>How far the text is scrolled left and up, and where its top-left corner is as a result.</summary>
    Vector2 _scrollOffset, _textOrigin;

    string DisplayedText => Kind == TextKind.Password ? new('•', Text.Length) : Text;

    internal override void Attach(SceneObject owner)
    {
        base.Attach(owner);
        owner.Add(new SceneObject("Selection") { _selection });
        owner.Add(new SceneObject("Placeholder") { Placeholder });
        owner.Add(new SceneObject("Text") { Label });
        owner.Add(new SceneObject("Caret") { _caret });
        UpdateDisplay();
    }

    protected override void OnFrame() => UpdateCaret();

    void IClick.OnClick(UiPointer pointer)
    {
        bool isFirst = !IsFocused;
        Vector2 position = pointer.PositionIn(Object) - Object.Rect!.Rect.Low - _textOrigin;   // measure this before editing starts, because starting to edit scrolls a long text to its end
        StartEditing();
        if (isFirst && Kind == TextKind.Number)
            return;
        MoveTo((int)(-position.Y / _measuringText.LineHeight), position.X);
        UpdateDisplay();
    }

    void UpdateDisplay()
    {
        _blinkStart = Clock.RealNow;
        Label.Text = RichText.Escape(DisplayedText);
        Placeholder.Enabled = Text == "";
        _selection.Color = Label.Color.Faded(IsFocused ? 0.3f : 0);
        UpdateCaret();
        InvalidateLayout();
    }

    void UpdateCaret() => _caret.Color = Label.Color.Faded(IsFocused && (Clock.RealNow - _blinkStart) % (2 * BlinkInterval) < BlinkInterval ? 1 : 0);

    SizeRequest IMeasurable.Width => new SizeRequest(0, Math.Max(Placeholder.Width, Label.Width)) + Insets.Size.X;
    SizeRequest IMeasurable.HeightFor(float width) => SizeRequest.Fixed(Lines * UpdateMeasuringText().LineHeight + Insets.Size.Y);

    /// <summary>Places the text. If it doesn't fit, scrolls it to keep the caret visible.</summary>
    void ILayout.Arrange(Vector2 size)
    {
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PlaceByAnchors(new(default, size));
        Vector2 available = size - Insets.Size;
        _measuringText.MaxSize = available with { Y = float.PositiveInfinity };
        float lineHeight = UpdateMeasuringText().LineHeight;
        var text = new Vector2(Lines > 1 ? available.X : _measuringText.Width + CaretWidth, _measuringText.Height);
        (int line, float left) = CaretLocation;
        Vector2 caret = new(left, line * lineHeight), unused = Vector2.Max(default, available - text);
        _scrollOffset = IsFocused ? new(ScrollToCaret(_scrollOffset.X, caret.X, CaretWidth, text.X, available.X), ScrollToCaret(_scrollOffset.Y, caret.Y, lineHeight, text.Y, available.Y)) : default;
        _textOrigin = new(Insets.Left - _scrollOffset.X + unused.X * (int)Label.Align / 2, size.Y - Insets.Top + _scrollOffset.Y - (Lines > 1 ? 0 : unused.Y / 2));

        PlaceChild(Placeholder, default, new(available.X, lineHeight));
        PlaceChild(Label, default, text);
        PlaceChild(_caret, caret, new(CaretWidth, lineHeight));
        PlaceChild(_selection, default, text);
        UpdateSelection(text.Y);

        void PlaceChild(Component part, Vector2 position, Vector2 size) => part.Object.Rect!.Place(_textOrigin + new Vector2(position.X, -position.Y - size.Y), size);
    }

    /// <summary>Returns the new scroll position. Scrolls only as far as necessary to show the caret.</summary>
    static float ScrollToCaret(float current, float caret, float thickness, float text, float available) =>
        Math.Max(0, Math.Min(Math.Max(current, caret + thickness - available), Math.Min(caret, text - available)));

    /// <summary>Highlights each character separately, because right-to-left text can split a selection in two.</summary>
    void UpdateSelection(float top)
    {
        _selection.Boxes.Clear();
        int start = ToDisplayIndex(_editor.SelectionStart), end = ToDisplayIndex(_editor.SelectionEnd), lastLine = _measuringText.GetCaret(end).Line;
        for (int line = _measuringText.GetCaret(start).Line; line <= lastLine; line++)
        {
            float high = top - line * _measuringText.LineHeight, low = high - _measuringText.LineHeight;
            foreach ((int index, float left, float right, _) in _measuringText.GetCarets(line))
                if (index >= start && index < end)
                    _selection.Boxes.Add(new(new(MathF.Min(left, right), low), new(MathF.Max(left, right), high)));
        }
    }

    (int Line, float Left) CaretLocation => UpdateMeasuringText().GetCaret(ToDisplayIndex(_editor.Caret), _editor.IsAtLineEnd);

    /// <summary>Converts an index to one in the displayed text, which has an invisible joiner after each opening bracket.</summary>
    int ToDisplayIndex(int index) => index + DisplayedText.AsSpan(0, index).Count('<');

    void MoveTo(int line, float left) => MoveTo(UpdateMeasuringText().GetCarets(line).MinBy(position => MathF.Abs(position.X - left)));

    void MoveTo(CaretPosition position) => _editor.MoveTo(position.Index - Label.Text.AsSpan(0, position.Index).Count(RichText.Escape("<")), IsShiftHeld, position.IsAtLineEnd);

    TextBlock UpdateMeasuringText()
    {
        _measuringText.Text = RichText.Escape(DisplayedText);
        _measuringText.FontSize = Label.FontSize;
        _measuringText.Bold = Label.Bold;
        _measuringText.Wraps = Label.Wraps;
        return _measuringText;
    }
}
