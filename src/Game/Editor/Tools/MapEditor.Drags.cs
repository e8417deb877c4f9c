using Mirevale.Editor.Tools;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Handles dragging objects and the selection's handles. Each drag becomes a single undo step.</summary>
public partial class MapEditor
{
    TransformDrag? _drag;
    Vector2 _handleAxis;
    EditCmd_Create? _placement;   // the object being dragged out of the palette

    public bool IsPlacing => _placement != null;

    /// <summary>Creates an object at the centre of the visible part of the map.</summary>
    public void Create(SO_MapObjectInfo info)
    {
        var placement = new EditCmd_Create(info, ViewCenterInWorld);
        placement.Do();
        new TransformDrag(SelectedObjects.List, GetSelectedObjectsBounds(), SelectedObjects[0]).Move(default);
        CommitPlacement(placement);
    }

    /// <summary>Starts dragging a new object out of the palette. The player places it by releasing the mouse button.</summary>
    public void StartPlacement(SO_MapObjectInfo info)
    {
        _placement = new(info, PointerInWorld);
        _placement.Do();
        StartTool(EditMode.Move, SelectedObjects[0]);
    }

    void StartHandleDrag(SelectionAreaHandle handle)
    {
        if (Input.Held(Key.Space))
            return;
        _handleAxis = handle.LocalAxis;
        _pointerPress = (Input.Pointer.Start, PressInWorld, Clock.RealNow, SelectedObjects[0]);
        StartTool(handle.Type == SelectionHandleType.Rotate ? EditMode.Rotate : EditMode.Scale, SelectedObjects[0]);
    }

    /// <param name="grabbedObject">The object under the pointer, or null to select an area.</param>
    void StartTool(EditMode tool, MapObject? grabbedObject = null)
    {
        FinishNudge();
        _pointerPress ??= (Input.Pointer.Position, PointerInWorld, Clock.RealNow, grabbedObject);
        _drag = grabbedObject == null ? null : new(SelectedObjects.List, GetSelectedObjectsBounds(), grabbedObject);
        CurrentEditMode.Value = tool;
        Camera.PanAndZoom.CancelGestures();
    }

    void TickDrag(TransformDrag drag)
    {
        Vector2 start = _pointerPress!.Value.World, end = PointerInWorld;
        if (_placement == null && IsWithinClickDistance)
            drag.Revert();
        else if (CurrentEditMode.Value == EditMode.Move)
            drag.Move(end - start);
        else if (CurrentEditMode.Value == EditMode.Scale)
            drag.Scale(_handleAxis, end - start);
        else
            drag.Rotate(Geometry.AngleOf(end - drag.Center) - Geometry.AngleOf(start - drag.Center));
        if (!Input.Pointer.Held)
            FinishDrag(drag);
    }

    void FinishDrag(TransformDrag drag)
    {
        if (_placement != null && Input.Pointer.IsOverUi)
        {
            CancelTool();
            return;
        }
        if (_placement != null)
            CommitPlacement(_placement);
        else if (drag.HasChanged)
            Register(drag.ToCommand());
        _lastGrabbed = (_pointerPress!.Value.Hit, PointerInWorld);
        FinishTool();
    }

    /// <summary>Adds an undo step for a new object at its final position.</summary>
    void CommitPlacement(EditCmd_Create placement)
    {
        placement.SetFinalPosition(SelectedObjects[0].Object.Position);
        commandStack.Push(new(placement));
        PlaySound(PlaceAudio);
    }

    void CancelTool()
    {
        _drag?.Revert();
        _placement?.Undo();
        FinishTool();
    }

    void FinishTool()
    {
        (_drag, _placement, _pointerPress) = (null, null, null);
        CurrentEditMode.Value = EditMode.None;
    }
}
