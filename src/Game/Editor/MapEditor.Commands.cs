using Mirevale.Editor.Properties;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>What buttons, keys and menus ask for.</summary>
public partial class MapEditor
{
    /// <summary>From a source to its copy: seen from afar, and a round place if the source stands on one.</summary>
    static readonly Vector2 DuplicateOffset = new(Magnet.Step);

    /// <summary>What was copied, for this map or another.</summary>
    static List<TagCompound> _clipboard = [];

    public bool HasSelectedObjects => SelectedObjects.Count > 0;

    public bool CanExecute(EditorCommand command) => command switch
    {
        EditorCommand.Undo => commandStack.UndoCount.Value > 0,
        EditorCommand.Redo => commandStack.RedoCount.Value > 0,
        EditorCommand.Copy or EditorCommand.Cut or EditorCommand.Duplicate or EditorCommand.Remove => HasSelectedObjects,
        EditorCommand.Paste => _clipboard.Count > 0,
        EditorCommand.Flip => SelectedObjects.List.Any(CanFlip),
        EditorCommand.Properties => EditEntityScreen.HasProperties,
        EditorCommand.Save => MapController.IsDirty.Value,
        _ => true,
    };

    public void Execute(EditorCommand command) => Execute(command, Input.Pointer.IsOverUi ? ViewCenterInWorld : PointerInWorld);

    /// <param name="position">Where the middle of what is pasted comes.</param>
    void Execute(EditorCommand command, Vector2 position)
    {
        FinishNudge();
        TextField.Focused?.End();   // what was typed counts
        if (!CanExecute(command))
            return;
        switch (command)
        {
            case EditorCommand.Undo: Undo(); break;
            case EditorCommand.Redo: Redo(); break;
            case EditorCommand.Copy: Copy(); break;
            case EditorCommand.Cut: Copy(); RemoveSelectedObjects(); break;
            case EditorCommand.Paste: Paste(position); break;
            case EditorCommand.Duplicate: CopySelectedObjects(); break;
            case EditorCommand.Flip: FlipSelectedObjects(); break;
            case EditorCommand.Properties: UI.EditEntityScreen.Toggle(); break;
            case EditorCommand.Remove: RemoveSelectedObjects(); break;
            case EditorCommand.SelectAll: Map.SelectObjects(Map.Objects); break;
            case EditorCommand.Save: Save().Forget(); break;
            case EditorCommand.Play: StartPlayTest().Forget(); break;
            case EditorCommand.Home: Camera.Teleport(default); break;
        }
    }

    public void RemoveSelectedObjects()
    {
        Register(new EditCmd_Remove(SelectedObjects.List));
        Play(RemoveAudio);
    }

    public void CopySelectedObjects() => Register(new EditCmd_Paste(SelectedObjects.List.Select(static o => o.ToTag()), DuplicateOffset));

    public void FlipSelectedObjects()
    {
        using (commandStack.BeginEdit())
            foreach (MapObject o in SelectedObjects.List.Where(CanFlip))
                o.IsFlipped.Value = !o.IsFlipped.Value;
    }

    static bool CanFlip(MapObject o) => o.Info.EditTags.HasFlag(ObjectEditTag.CanFlip);

    void Copy() => _clipboard = [.. SelectedObjects.List.Select(static o => o.ToTag())];

    /// <summary>What fitted together before fits the sources too, as the magnet pulls the way and not the middle.</summary>
    void Paste(Vector2 position)
    {
        Vector2 middle = Box.Around([.. _clipboard.Select(static o => o.GetVector2("Pos"))]).Center;
        Register(new EditCmd_Paste(_clipboard, Magnet.SnapPosition(position - middle)));
        Play(PlaceAudio);
    }

    /// <summary>The player wants back, and no screen is open: he drops what he holds, then his selection, then asks for the menu.</summary>
    void HandleBack()
    {
        if (!CanUseTools)
            UI.ScreenshotUI.Cancel();
        else if (_pick != null)
            ExitPickMode();
        else if (_drag != null)
            CancelDrag();
        else if (HasSelectedObjects)
        {
            Map.ClearSelectObjects();
            _hover = default;   // a click takes something else now
        }
        else
            UI.OpenMenu();
    }
}
