namespace Mirevale.Editor;

/// <summary>What scripts can ask of the map editor and tell it.</summary>
static class EditorCommands
{
    static MapEditor Editor => MapEditor.inst;

    /// <summary>How many objects there are.</summary>
    [Probe("editor.objects")]
    static int ObjectCount => Editor.Map.Objects.Count;

    [Probe("editor.selected")]
    static int SelectedCount => Editor.SelectedObjects.Count;

    /// <summary>Of the selected objects: their kinds.</summary>
    [Probe("editor.names")]
    static string SelectedTypes => string.Join(' ', Editor.SelectedObjects.List.Select(static o => o.Info.Type));

    [Probe("editor.mode")]
    static EditMode Mode => Editor.CurrentEditMode.Value;

    [Probe("editor.unsaved")]
    static bool IsUnsaved => Editor.MapController.IsDirty.Value;

    /// <summary>Of undo.</summary>
    [Probe("editor.steps")]
    static int UndoCount => Editor.commandStack.UndoCount.Value;

    /// <summary>For a picture.</summary>
    [Command("editor.look")]
    static void MoveCamera(float x, float y, float size)
    {
        Editor.Camera.Teleport(new(x, y));
        Editor.Camera.Camera.Size = size;
    }
}
