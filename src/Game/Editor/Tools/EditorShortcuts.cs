namespace Mirevale.Editor.Tools;

/// <summary>The keys of the editor. A command may have several: the first is shown.</summary>
public class EditorShortcuts : DataAsset
{
    public List<EditorShortcut> shortcuts = [];

    public static EditorShortcuts All => Assets.Get<EditorShortcuts>("Input/Editor")!;

    /// <summary>What the command is called, and its key.</summary>
    public static string NameOf(EditorCommand command) => MFormat.NameAndKey(MFormat.Localize($"EditorCommand.{command}"), TextOf(command));

    /// <summary>Null for a command without a key.</summary>
    public static string? TextOf(EditorCommand command) => All.shortcuts.Find(shortcut => shortcut.command == command)?.Text;
}
