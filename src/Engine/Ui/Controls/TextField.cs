namespace Engine;

/// <summary>A text field with one or more lines. Clicking it starts editing, and its insets keep the text away from the edges.</summary>
public sealed partial class TextField : ClipRect, IMeasurable, ILayout, IClick
{
    readonly TextEditor _editor = new();

    /// <summary>The label that shows the text.</summary>
    public Label Label { get; } = new() { CatchesPointer = false };

    /// <summary>The label that is shown while the text is empty.</summary>
    public Label Placeholder { get; } = new() { CatchesPointer = false, Truncates = true, Color = Color.White.Faded(0.5f) };
    public TextKind Kind;

    /// <summary>The number of visible lines. If there is more than one, the text wraps and Enter starts a new line.</summary>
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
        get => _editor.Text;
        set
        {
            if (value == Text)
                return;
            SetWithoutNotify(value);
            if (HasObject)
                Notify(Changed);
        }
    }

    /// <summary>The caret's position, in UTF-16 code units.</summary>
    public int Caret => _editor.Caret;

    /// <summary>Whether editing continues when the player presses outside the field.</summary>
    public bool KeepsFocus;

    /// <summary>Called when the text changes, except while the field is being built.</summary>
    public Action<string>? Changed;

    /// <summary>Called once when editing ends: with Enter or Escape, after a press elsewhere, or because the field was disabled.</summary>
    public Action<string>? EditingEnded;

    /// <summary>Called after <see cref="EditingEnded"/> if the player pressed Enter in a single-line field.</summary>
    public Action? Submitted;

    /// <summary>The field that receives typed text.</summary>
    public static TextField? Focused { get; private set; }
    public bool IsFocused => Focused == this;

    public void SetWithoutNotify(string text)
    {
        _editor.Reset(text);
        UpdateDisplay();
    }

    /// <summary>Starts editing, as if the field had been clicked. Numbers are selected, because they are usually replaced.</summary>
    public void StartEditing()
    {
        if (IsFocused || !IsActive)
            return;
        Focused?.EndEditing();
        Focused = this;
        Input.IsTyping = true;
        _held.Clear();
        SelectAll(Kind == TextKind.Number);
        UpdateDisplay();
    }

    /// <summary>Selects the whole text, so that typing replaces it.</summary>
    public void SelectAll()
    {
        SelectAll(true);
        UpdateDisplay();
    }

    public void EndEditing()
    {
        if (!IsFocused)
            return;
        Focused = null;
        Input.IsTyping = false;
        UpdateDisplay();
        if (this.Exists())
            Notify(EditingEnded);
    }

    /// <summary>Ends editing if the press is outside the field.</summary>
    internal static void OnPressed(SceneObject? o)
    {
        if (Focused is { KeepsFocus: false } field && o?.IsPartOf(field.Object) != true)
            field.EndEditing();
    }

    /// <summary>Notifies listeners. If one of them throws, the frame's other keys and presses are still handled.</summary>
    void Notify(Action<string>? listeners) => Guard.Call(this, listeners, static (field, listeners) => listeners?.Invoke(((TextField)field).Text));

    [AtStart]
    static void Begin() => Focused = null;

    protected override void OnDisabled() => EndEditing();
}
