namespace Mirevale.Editor.Tools;

/// <summary>The commands of the editor's buttons, shortcuts and context menu.</summary>
public enum EditorCommand
{
    Undo,
    Redo,
    Copy,
    Cut,
    Paste,
    Duplicate,   // creates a copy next to the selection
    Flip,
    Properties,
    Remove,
    SelectAll,
    Save,
    Play,
    Home,   // moves the camera to the origin
}
