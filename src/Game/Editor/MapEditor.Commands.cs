using Mirevale.Editor.Properties;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Handles commands from buttons, keys and menus.</summary>
public partial class MapEditor
{
    static readonly Vector2 DuplicateOffset = new(EditorMagnet.PositionStep);   // large enough for players to notice the copy, and a whole step to keep it on the magnet's grid

    static List<TagCompound> _clipboard = [];   // static, so players can copy objects to other maps

    public bool HasSelectedObjects => SelectedObjects.Count > 0;

    /// <summary>The data of the selected objects, in the order they were first created, so their copies cover each other in the same way.</summary>
    IEnumerable<TagCompound> SelectedData => Map.Objects.Intersect(SelectedObjects.List).Select(static mapObject => mapObject.ToTag());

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

    /// <param name="position">The centre of any pasted objects.</param>
    void Execute(EditorCommand command, Vector2 position)
    {
        FinishNudge();
        TextField.Focused?.EndEditing();   // apply what the player has typed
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
        PlaySound(RemoveAudio);
    }

    public void CopySelectedObjects() => Register(new EditCmd_Paste(SelectedData, DuplicateOffset));

    public void FlipSelectedObjects()
    {
        using (commandStack.BeginEdit())
            foreach (MapObject mapObject in SelectedObjects.List.Where(CanFlip))
                mapObject.IsFlipped.Value = !mapObject.IsFlipped.Value;
    }

    static bool CanFlip(MapObject mapObject) => mapObject.Info.EditTags.HasFlag(ObjectEditTag.CanFlip);

    void Copy() => _clipboard = [.. SelectedData];

    /// <summary>Pastes objects around a position. The magnet snaps the offset rather than the position, so copies stay aligned with the originals.</summary>
    void Paste(Vector2 position)
    {
        Vector2 center = Box.Around([.. _clipboard.Select(static mapObject => mapObject.GetVector2("Pos"))]).Center;
        Register(new EditCmd_Paste(_clipboard, EditorMagnet.SnapPosition(position - center)));
        PlaySound(PlaceAudio);
    }

    /// <summary>Called when the player presses Back and there's no screen to close. Cancels the current action or, if there is none, clears the selection. If nothing is selected, opens the menu.</summary>
    void HandleBack()
    {
        if (!CanUseTools)
            UI.ScreenshotUI.Cancel();
        else if (_pick != null)
            ExitPickMode();
        else if (CurrentEditMode.Value != EditMode.None)
            CancelTool();
        else if (HasSelectedObjects)
        {
            Map.ClearSelectObjects();
            _hover = default;   // a click may no longer select the highlighted object
        }
        else
            UI.OpenMenu();
    }
}
