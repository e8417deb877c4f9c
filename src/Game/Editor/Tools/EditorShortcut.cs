namespace Mirevale.Editor.Tools;

/// <summary>A keyboard shortcut in the map editor. On macOS, it uses the Command key instead of Ctrl.</summary>
public class EditorShortcut
{
    public EditorCommand command;

    /// <summary>The name of the key. For letters, it's the letter printed on the key, whatever the keyboard layout.</summary>
    public string key = "";
    public bool ctrl;
    public bool shift;

    /// <summary>The shortcut in the player's language, as shown on buttons.</summary>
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
