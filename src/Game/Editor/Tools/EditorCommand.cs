namespace Mirevale.Editor.Tools;

/// <summary>The commands available from the editor's buttons, keys and context menu.</summary>
public enum EditorCommand
{
    Undo,
    Redo,
    Copy,
    Cut,
    Paste,
    Duplicate,   // places a copy next to each selected object
    Flip,
    Properties,
    Remove,
    SelectAll,
    Save,
    Play,
    Home,   // moves the camera to the centre of the world
}
