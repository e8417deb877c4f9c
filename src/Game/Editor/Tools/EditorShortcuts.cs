namespace Mirevale.Editor.Tools;

/// <summary>The map editor's keyboard shortcuts. If a command has several, buttons show the first.</summary>
public class EditorShortcuts : DataAsset
{
    public List<EditorShortcut> shortcuts = [];

    public static EditorShortcuts Instance => Assets.Get<EditorShortcuts>("Input/Editor")!;

    /// <summary>Returns the command's name with its shortcut.</summary>
    public static string GetLabel(EditorCommand command) => MFormat.FormatNameWithKey(MFormat.Localize($"EditorCommand.{command}"), GetKeyText(command));

    /// <summary>Returns the command's shortcut, or null if it has none.</summary>
    public static string? GetKeyText(EditorCommand command) => Instance.shortcuts.Find(shortcut => shortcut.command == command)?.Text;
}
