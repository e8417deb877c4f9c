using Mirevale.Editor.Tools;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>What the pointer does to the map.</summary>
public partial class MapEditor
{
    /// <summary>Where the selected objects stood when the drag began.</summary>
    List<TransformData> _startTransforms = [];
    Vector2 _startPointer;
    EditCmd_Create? _pulled;

    Vector2 PointerInWorld => Camera.ScreenToWorld(Input.Pointer.Position);

    /// <summary>Out of the palette: the object comes to lie where the mouse lets it go.</summary>
    public void Pull(SO_MapObjectInfo info)
    {
        _pulled = new(info, PointerInWorld);
        _pulled.Do();
    }

    void TickTools()
    {
        foreach (EditorShortcut shortcut in EditorShortcuts.All.shortcuts)
            if (shortcut.IsPressed)
                Do(shortcut.command);
        if (_pulled != null)
            LeadPulled(_pulled);
        else if (CurrentEditMode.Value == EditMode.Move)
            Move();
        else if (Input.Pointer is { Pressed: true, IsOverUi: false })
            Press();
    }

    void LeadPulled(EditCmd_Create pulled)
    {
        pulled.Move(PointerInWorld);
        if (!Input.Pointer.Released)
            return;
        _pulled = null;
        if (Input.Pointer.IsOverUi)
            pulled.Undo();
        else
            commandStack.Put(new(pulled));
    }

    void Press()
    {
        var spot = new RotatedBounds2D(PointerInWorld, new(gridSize * 0.1f), 0);
        MapObject? hit = Map.Objects.FindLast(o => o.GetRotatedBounds().Intersects(spot));
        if (hit == null || !SelectedObjects.Contains(hit))
            Map.SelectObjects(hit == null ? [] : [hit]);
        if (hit != null)
            StartEditMode(EditMode.Move);
    }

    void StartEditMode(EditMode mode)
    {
        _startTransforms = [.. SelectedObjects.List.Select(static o => o.Object.GetData(TransformData.Space.Global))];
        _startPointer = PointerInWorld;
        CurrentEditMode.Value = mode;
    }

    void Move()
    {
        for (int i = 0; i < _startTransforms.Count; i++)
            SelectedObjects[i].Object.Position = _startTransforms[i].position + PointerInWorld - _startPointer;
        if (Input.Pointer.Released)
            FinishEditing();
    }

    void FinishEditing()
    {
        CurrentEditMode.Value = EditMode.None;
        if (PointerInWorld != _startPointer)
            Register(new EditCmd_Transform([.. SelectedObjects.List.Select((o, i) => new EditCmd_Transform.Entry(o.Id, _startTransforms[i], o.Object.GetData(TransformData.Space.Global)))]));
    }
}
