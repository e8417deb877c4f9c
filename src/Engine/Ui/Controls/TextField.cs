namespace Engine;

/// <summary>A line of text to edit, or several, begun by a click. Its insets keep the text away from its edges.</summary>
public sealed partial class TextField : ClipRect, IMeasurable, ILayout, IClick
{
    readonly TextEditor _edited = new();

    /// <summary>How the text looks, and what is seen while there is none.</summary>
    public Label Label { get; } = new() { CatchesPointer = false };
    public Label Placeholder { get; } = new() { CatchesPointer = false, Truncates = true, Color = Color.White.Faded(0.5f) };
    public TextKind Kind;

    /// <summary>So many are seen at once. With more than one the text wraps, and Enter begins a new line.</summary>
    public int Lines
    {
        get;
        set
        {
            Label.Wraps = value > 1;
            Set(ref field, value);
        }
    } = 1;

    public string Text
    {
        get => _edited.Text;
        set
        {
            if (value == Text)
                return;
            SetQuietly(value);
            if (HasObject)
                Notify(Changed);
        }
    }

    /// <summary>How many UTF-16 units stand before the place where one types.</summary>
    public int Caret => _edited.Caret;

    /// <summary>Whether a press elsewhere leaves it edited. For screens that ask for nothing but this text.</summary>
    public bool KeepsFocus;

    /// <summary>Not called while it is being built.</summary>
    public Action<string>? Changed;

    /// <summary>By Enter or Escape, a press elsewhere, or because it was switched off. Comes once, whatever is done in it.</summary>
    public Action<string>? Ended;

    /// <summary>By Enter in a single line, after it has ended.</summary>
    public Action? Submitted;

    /// <summary>The one that gets what is typed.</summary>
    public static TextField? Focused { get; private set; }
    public bool IsFocused => Focused == this;

    public void SetQuietly(string text)
    {
        _edited.Reset(text);
        Show();
    }

    /// <summary>As if it had been clicked. A number is selected, as it is rather replaced than mended.</summary>
    public void Edit()
    {
        if (IsFocused || !IsActive)
            return;
        Focused?.End();
        Focused = this;
        Input.IsTyping = true;
        _held.Clear();
        SelectAll(Kind == TextKind.Number);
        Show();
    }

    /// <summary>So that what is typed next takes its place.</summary>
    public void SelectAll()
    {
        SelectAll(true);
        Show();
    }

    public void End()
    {
        if (!IsFocused)
            return;
        Focused = null;
        Input.IsTyping = false;
        Show();
        if (this.Exists())
            Notify(Ended);
    }

    /// <summary>Ends editing if the press was elsewhere.</summary>
    internal static void OnPressed(SceneObject? o)
    {
        if (Focused is { KeepsFocus: false } field && o?.IsPartOf(field.Object) != true)
            field.End();
    }

    /// <summary>A listener who fails must not cost the frame its other keys and presses.</summary>
    void Notify(Action<string>? listeners) => Guard.Call(this, listeners, static (field, listeners) => listeners?.Invoke(((TextField)field).Text));

    [AtStart]
    static void Begin() => Focused = null;

    protected override void OnDisabled() => End();
}
