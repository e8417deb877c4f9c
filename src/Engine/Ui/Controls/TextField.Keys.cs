namespace Engine;

public sealed partial class TextField
{
    readonly HashSet<Key> _held = [];

    bool IsShiftHeld => _held.Contains(Key.LeftShift) || _held.Contains(Key.RightShift);
    bool IsCommandHeld =>
        _held.Contains(Key.LeftControl) || _held.Contains(Key.RightControl) || _held.Contains(Key.LeftMeta) || _held.Contains(Key.RightMeta);

    internal void HandleEvent(InputQueue.Event e)
    {
        string previousText = Text;
        switch (e.Kind)
        {
            case InputQueue.EventKind.Text: Type(e.Text!); break;
            case InputQueue.EventKind.KeyDown: _held.Add((Key)e.Number); Press(e); break;
            case InputQueue.EventKind.KeyRepeat: Press(e); break;
            case InputQueue.EventKind.KeyUp: _held.Remove((Key)e.Number); return;
            default: return;
        }
        UpdateDisplay();
        if (Text != previousText)
            Notify(Changed);
    }

    List<CaretPosition> CurrentLine => UpdateMeasuringText().GetCarets(CaretLocation.Line);
    bool IsRightToLeft => CurrentLine is [var first, .., var last] && last.X < first.X;

    void Press(InputQueue.Event e)
    {
        if (IsCommandHeld)
            HandleShortcut(e.Letter);
        switch ((Key)e.Number)
        {
            case Key.Left: _editor.Step(IsRightToLeft ? 1 : -1, IsShiftHeld); break;
            case Key.Right: _editor.Step(IsRightToLeft ? -1 : 1, IsShiftHeld); break;
            case Key.Up when Lines > 1: MoveLines(-1); break;
            case Key.Down when Lines > 1: MoveLines(1); break;
            case Key.Home: MoveTo(CurrentLine[0]); break;
            case Key.End: MoveTo(CurrentLine[^1]); break;
            case Key.Backspace: _editor.Erase(-1); break;
            case Key.Delete: _editor.Erase(1); break;
            case Key.Enter when Lines > 1: _editor.Insert("\n"); break;
            case Key.Enter: EndEditing(); Submitted?.Invoke(); break;
            case Key.Escape: EndEditing(); break;
        }
    }

    void HandleShortcut(char letter)
    {
        switch (letter)
        {
            case 'A': SelectAll(true); break;
            case 'C': Copy(); break;
            case 'X': Copy(); _editor.Insert(""); break;
            case 'V': Type(App.Clipboard); break;
        }
    }

    /// <summary>Selects the whole text, or just moves the caret to its end.</summary>
    void SelectAll(bool selectsText)
    {
        _editor.MoveTo(0, extendsSelection: false);
        _editor.MoveTo(Text.Length, selectsText);
    }

    /// <summary>Moves the caret down by a number of lines, keeping its horizontal position.</summary>
    void MoveLines(int lineCount)
    {
        (int line, float left) = CaretLocation;
        MoveTo(line + lineCount, left);
    }

    void Copy()
    {
        if (Kind != TextKind.Password && _editor.SelectedText != "")
            App.Clipboard = _editor.SelectedText;
    }

    void Type(string text) =>
        _editor.Insert(string.Concat(text.Where(c => Kind == TextKind.Number ? char.IsAsciiDigit(c) || c is '-' or '.' or ',' : !char.IsControl(c) || c == '\n' && Lines > 1)));
}
