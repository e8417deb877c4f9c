namespace Mirevale.Editor.Tools;

/// <summary>A keyboard shortcut for the editor. On macOS, the Command key replaces Ctrl.</summary>
public class EditorShortcut
{
    public EditorCommand command;

    /// <summary>A letter, wherever it is on the player's keyboard, or the name of another key.</summary>
    public string key = "";
    public bool ctrl;
    public bool shift;

    /// <summary>The shortcut as shown on buttons, in the player's language.</summary>
    public string Text
    {
        get
        {
            string text = LocalizedKeys.Contains(key) ? GetKeyName(key) : key;
            if (shift)
                text = $"{GetKeyName("Shift")}+{text}";
            if (ctrl)
                text = OperatingSystem.IsMacOS() ? $"⌘{text}" : $"{GetKeyName("Control")}+{text}";
            return text;
        }
    }

    public bool IsPressed => ctrl == IsCtrlHeld && shift == IsShiftHeld && (key.Length == 1 ? Input.Pressed(key[0]) : Input.Pressed(Enum.Parse<Key>(key)));

    public static bool IsCtrlHeld => OperatingSystem.IsMacOS()
        ? Input.Held(Key.LeftMeta) || Input.Held(Key.RightMeta)
        : Input.Held(Key.LeftControl) || Input.Held(Key.RightControl);

    public static bool IsShiftHeld => Input.Held(Key.LeftShift) || Input.Held(Key.RightShift);

    [GeneratedTextKeys("Key.")]
    static string[] LocalizedKeys => ["Control", "Shift", "Delete", "Home"];

    static string GetKeyName(string key) => MFormat.Localize($"Key.{key}");
}
