using System.Numerics;

namespace Engine;

public sealed partial class TextField
{
    const float CaretWidth = 2, Blink = 0.5f;

    readonly TextBlock _ruler = new();
    readonly Image _selection = new() { CatchesPointer = false }, _caret = new() { CatchesPointer = false };
    double _shown;
    float _scrolled, _left;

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
        Edit();
        _edited.MoveTo(IndexAt(pointer.In(Object).X - Object.Rect!.Rect.Low.X - _left), Selects);
        Show();
    }

    void Show()
    {
        _shown = Clock.RealNow;
        Label.Text = RichText.Escape(Visible);
        Placeholder.Enabled = Text == "";
        _selection.Color = Label.Color.Faded(IsEdited ? 0.3f : 0);
        ShowCaret();
        Arrange();
    }

    void ShowCaret() => _caret.Color = Label.Color.Faded(IsEdited && (Clock.RealNow - _shown) % (2 * Blink) < Blink ? 1 : 0);

    Need IContent.Width => new Need(0, Math.Max(Placeholder.Width, Label.Width)) + Insets.Size.X;
    Need IContent.HeightFor(float width) => Need.Fixed(Ruler("0").Height + Insets.Size.Y);

    /// <summary>A text that is too long moves so far that the caret is seen.</summary>
    void IArranges.Arrange(Vector2 size)
    {
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PutByAnchors(new(default, size));
        Vector2 room = size - Insets.Size;
        float text = Label.Width + CaretWidth, caret = WidthTo(_edited.Caret);
        _scrolled = IsEdited ? Math.Max(0, Math.Min(Math.Max(_scrolled, caret + CaretWidth - room.X), Math.Min(caret, text - room.X))) : 0;
        _left = Insets.Left - _scrolled + Math.Max(0, room.X - text) * (int)Label.Align / 2;
        void Put(Component part, float from, float to) => part.Object.Rect!.Put(new(from, Insets.Bottom), new(to - from, room.Y));
        Put(Placeholder, Insets.Left, Insets.Left + room.X);
        Put(Label, _left, _left + text);
        Put(_caret, _left + caret, _left + caret + CaretWidth);
        Put(_selection, _left + WidthTo(_edited.From), _left + WidthTo(_edited.To));
    }

    float WidthTo(int index) => Ruler(RichText.Escape(Visible[..index])).Width;

    int IndexAt(float x)
    {
        int low = 0, high = Text.Length;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if ((WidthTo(middle) + WidthTo(middle + 1)) / 2 < x)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    TextBlock Ruler(string text)
    {
        (_ruler.Text, _ruler.FontSize, _ruler.Bold) = (text, Label.FontSize, Label.Bold);
        return _ruler;
    }
}
