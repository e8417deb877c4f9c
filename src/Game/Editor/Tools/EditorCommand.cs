namespace Mirevale.Editor.Tools;

/// <summary>What a button, a key or the menu of the right mouse button can ask of the editor.</summary>
public enum EditorCommand
{
    Undo,
    Redo,
    Copy,
    Cut,
    Paste,

    /// <summary>A copy beside each selected object.</summary>
    Duplicate,
    Flip,
    Properties,
    Remove,
    SelectAll,
    Save,
    Play,

    /// <summary>Shows the middle of the world.</summary>
    Home,
}
