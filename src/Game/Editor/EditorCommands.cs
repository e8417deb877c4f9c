namespace Mirevale.Editor;

/// <summary>Script commands for the map editor, and values for scripts to check.</summary>
static class EditorCommands
{
    static MapEditor Editor => MapEditor.inst;

    [Probe("editor.objects")]
    static int ObjectCount => Editor.Map.Objects.Count;

    [Probe("editor.selected")]
    static int SelectedCount => Editor.SelectedObjects.Count;

    [Probe("editor.selection")]
    static string SelectedTypes => string.Join(' ', Editor.SelectedObjects.List.Select(static mapObject => mapObject.Info.Type));

    [Probe("editor.mode")]
    static EditMode Mode => Editor.CurrentEditMode.Value;

    [Probe("editor.unsaved")]
    static bool IsUnsaved => Editor.MapController.IsDirty.Value;

    [Probe("editor.undos")]
    static int UndoCount => Editor.commandStack.UndoCount.Value;

    /// <summary>Moves the camera, e.g. to take a screenshot.</summary>
    [Command("editor.look")]
    static void MoveCamera(float x, float y, float size)
    {
        Editor.Camera.Teleport(new(x, y));
        Editor.Camera.Camera.Size = size;
    }
}
