using Mirevale.Core.Pointer;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>What the pointer does to the map.</summary>
public partial class MapEditor
{
    /// <summary>A press that strays less is a click, as a share of the screen.</summary>
    const float FarthestClick = 0.01f;

    /// <summary>A finger that rests so long draws a box, as it pans otherwise.</summary>
    const double FingerRestTime = 0.3;

    /// <summary>Two clicks so near each other mean the same spot.</summary>
    const float SameSpot = 0.2f;

    (Vector2 Screen, Vector2 World, double Time, MapObject? Hit)? _press;
    (Vector2 World, int Count) _lastClick;
    TransformDrag? _drag;
    Vector2 _handleAxis;
    EditCmd_Create? _pulled;

    Vector2 PointerInWorld => Camera.ScreenToWorld(Input.Pointer.Position);

    static bool IsFinger => Input.Touches is [{ Finger: > 0 }, ..];

    /// <summary>Out of the palette: the object comes to lie where the mouse lets it go.</summary>
    public void Pull(SO_MapObjectInfo info)
    {
        _pulled = new(info, PointerInWorld);
        _pulled.Do();
        _drag = new(SelectedObjects.List, GetSelectedObjectsBounds(), SelectedObjects[0]);
        _press = (Input.Pointer.Position, PointerInWorld, Clock.RealNow, null);
        CurrentEditMode.Value = EditMode.Move;
    }

    /// <summary>The frontmost first.</summary>
    public List<MapObject> GetObjectsInArea(RotatedBounds2D area) =>
        [.. Map.Objects.Where(o => o.GetRotatedBounds().Intersects(area)).Reverse().OrderByDescending(static o => o.FrontOrder)];

    public RotatedBounds2D GetSelectedObjectsBounds()
    {
        if (!HasSelectedObjects)
            return new(default, Vector2.One, 0);
        RotatedBounds2D all = SelectedObjects[0].GetRotatedBounds();
        if (SelectedObjects.Count > 1)
            all = Upright(all);
        foreach (MapObject o in SelectedObjects.List.Skip(1))
            all.Expand(o.GetRotatedBounds());
        return all;
    }

    void TickTools()
    {
        if (!ScreenManager.inst.IsCovered)
        {
            TickKeys();
            if (Input.MousePressed(1) && !Input.Pointer.IsOverUi)
                OpenContextMenu();
        }
        switch (CurrentEditMode.Value)
        {
            case EditMode.None or EditMode.Pick: TickPress(); break;
            case EditMode.SelectArea: SelectArea(); break;
            default: TickDrag(_drag!); break;
        }
    }

    void TickPress()
    {
        if (Input.Pointer is { Pressed: true, IsOverUi: false } && !Input.Held(Key.Space))
            _press = (Input.Pointer.Position, PointerInWorld, Clock.RealNow, Hits(PointerInWorld).FirstOrDefault());
        if (_press is not { } press)
            return;
        bool isStill = MInput.ScreenDistanceInPercentOfMinDimension(press.Screen, Input.Pointer.Position) < FarthestClick;
        bool rests = IsFinger && Clock.RealNow > press.Time + FingerRestTime;
        if (Input.Pointer.Released || !Input.Pointer.Held)
        {
            _press = null;
            if (isStill && _pick != null)
                TryPickObject(press.World);
            else if (isStill)
                Click(press.World);
        }
        else if (!isStill || rests)
            StartDrag(press.Hit, rests);
    }

    /// <summary>The mouse moves what it presses, or draws a box. A finger pans, unless it rested first or pressed what is selected.</summary>
    void StartDrag(MapObject? hit, bool rests)
    {
        bool isSelected = hit != null && SelectedObjects.Contains(hit);
        if (CurrentEditMode.Value == EditMode.Pick || IsFinger && !rests && !isSelected)
        {
            _press = null;
            return;
        }
        if (hit == null || rests && !isSelected)
        {
            CurrentEditMode.Value = EditMode.SelectArea;
            return;
        }
        if (!isSelected)
            Map.SelectObjects(EditorShortcut.IsShiftHeld ? [.. SelectedObjects.List, hit] : [hit]);
        _drag = new(SelectedObjects.List, GetSelectedObjectsBounds(), hit);
        CurrentEditMode.Value = EditMode.Move;
    }

    void StartHandleDrag(SelectionAreaHandle handle)
    {
        _drag = new(SelectedObjects.List, GetSelectedObjectsBounds(), SelectedObjects[0]);
        _press = (Input.Pointer.Position, PointerInWorld, Clock.RealNow, null);
        _handleAxis = handle.LocalAxis;
        CurrentEditMode.Value = handle.Type == SelectionHandleType.Rotate ? EditMode.Rotate : EditMode.Scale;
    }

    void TickDrag(TransformDrag drag)
    {
        Vector2 from = _press!.Value.World, by = PointerInWorld - from;
        switch (CurrentEditMode.Value)
        {
            case EditMode.Move: drag.Move(by); break;
            case EditMode.Scale: drag.Scale(_handleAxis, by); break;
            case EditMode.Rotate: drag.Rotate(Geometry.AngleOf(PointerInWorld - drag.Center) - Geometry.AngleOf(from - drag.Center)); break;
        }
        if (!Input.Pointer.Held)
            FinishDrag(drag);
    }

    void FinishDrag(TransformDrag drag)
    {
        EditCmd_Create? pulled = _pulled;
        if (pulled != null && Input.Pointer.IsOverUi)
        {
            CancelDrag();
            return;
        }
        LeaveDrag();
        if (pulled != null)
        {
            pulled.Move(SelectedObjects[0].Object.Position);
            commandStack.Put(new(pulled));
        }
        else if (drag.IsMoved)
            Register(drag.ToCommand());
    }

    void CancelDrag()
    {
        _drag!.TakeBack();
        _pulled?.Undo();
        LeaveDrag();
    }

    void LeaveDrag()
    {
        (_drag, _pulled, _press) = (null, null, null);
        CurrentEditMode.Value = EditMode.None;
    }

    void SelectArea()
    {
        RotatedBounds2D area = new((_press!.Value.World + PointerInWorld) / 2, Vector2.Abs(PointerInWorld - _press.Value.World), 0);
        UI.SelectionArea.Draw(Camera.Camera, area, ObjectEditTag.None, Axis2DFlags.None, showsBar: false);
        if (Input.Pointer.Held)
            return;
        _press = null;
        CurrentEditMode.Value = EditMode.None;
        List<MapObject> found = GetObjectsInArea(area);
        if (EditorShortcut.IsShiftHeld)
            Map.SelectObjects_Add(found);
        else
            Map.SelectObjects(found);
    }

    /// <summary>The frontmost, and with each further click on the same spot the one below; after the last of them nothing.</summary>
    void Click(Vector2 at)
    {
        List<MapObject> hits = Hits(at);
        _lastClick = (at, Vector2.Distance(at, _lastClick.World) < SameSpot ? _lastClick.Count + 1 : 0);
        MapObject? chosen = hits.ElementAtOrDefault(_lastClick.Count % (hits.Count + 1));
        if (!EditorShortcut.IsShiftHeld)
            Map.SelectObjects(chosen == null ? [] : [chosen]);
        else if (hits is [var front, ..])
            Toggle(front);
    }

    void Toggle(MapObject o)
    {
        if (SelectedObjects.Contains(o))
            Map.SelectObjects_Remove([o]);
        else
            Map.SelectObjects_Add([o]);
    }

    List<MapObject> Hits(Vector2 at) => GetObjectsInArea(new(at, new(gridSize * 0.1f), 0));

    void DrawSelection()
    {
        if (CurrentEditMode.Value == EditMode.SelectArea)
            return;
        if (!HasSelectedObjects || CurrentEditMode.Value == EditMode.Pick)
        {
            UI.SelectionArea.Enable(false);
            return;
        }
        (ObjectEditTag tags, Axis2DFlags axes) = (ObjectEditTag.All, Axis2DFlags.All);
        foreach (MapObject o in SelectedObjects.List)
            (tags, axes) = (tags & o.Info.EditTags, axes & o.Info.ScalableAxis);
        UI.SelectionArea.Draw(Camera.Camera, GetSelectedObjectsBounds(), tags, axes, showsBar: _drag == null);
    }

    void OpenContextMenu()
    {
        if (Hits(PointerInWorld).FirstOrDefault() is { } hit && !SelectedObjects.Contains(hit))
            Map.SelectObjects([hit]);
        OptionsPopupManager.inst.Draw(Input.Pointer.Position, [.. ContextCommands.Where(CanDo).Select(command => new PopupOption
        {
            Text = $"{MFormat.Localize($"EditorCommand.{command}")}  {EditorShortcuts.TextOf(command)}", ButtonColor = Paint.Grey, OnClick = () => Do(command),
        })]);
    }

    static readonly EditorCommand[] ContextCommands =
        [EditorCommand.Properties, EditorCommand.Duplicate, EditorCommand.Copy, EditorCommand.Cut, EditorCommand.Paste, EditorCommand.Flip, EditorCommand.Remove, EditorCommand.SelectAll];

    static RotatedBounds2D Upright(RotatedBounds2D bounds)
    {
        Box box = Box.Around(bounds.GetCorners());
        return new(box.Center, box.Size, 0);
    }
}
