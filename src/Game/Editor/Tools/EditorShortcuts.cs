namespace Mirevale.Editor.Tools;

/// <summary>The keys of the editor. A command may have several: the first is shown.</summary>
public class EditorShortcuts : DataAsset
{
    public List<EditorShortcut> shortcuts = [];

    public static EditorShortcuts Instance => Assets.Get<EditorShortcuts>("Input/Editor")!;

    /// <summary>What the command is called, and its key.</summary>
    public static string GetLabel(EditorCommand command) => MFormat.NameAndKey(MFormat.Localize($"EditorCommand.{command}"), GetKeyText(command));

    /// <summary>Null for a command without a key.</summary>
    public static string? GetKeyText(EditorCommand command) => Instance.shortcuts.Find(shortcut => shortcut.command == command)?.Text;
}
