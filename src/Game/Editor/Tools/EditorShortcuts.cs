namespace Mirevale.Editor.Tools;

/// <summary>The keys of the editor. A command may have several: the first is shown.</summary>
public class EditorShortcuts : DataAsset
{
    public List<EditorShortcut> shortcuts = [];

    public static EditorShortcuts All => Assets.Get<EditorShortcuts>("Input/Editor")!;

    /// <summary>Null for a command without a key.</summary>
    public static string? TextOf(EditorCommand command) => All.shortcuts.Find(shortcut => shortcut.command == command)?.Text;
}
