using Mirevale.Core.Pointer;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Handles selecting objects with the pointer.</summary>
public partial class MapEditor
{
    const float MaxClickDistance = 0.01f;   // fraction of the screen the pointer has to move to start a drag
    const double LongPressTime = 0.3;   // seconds before a resting finger selects an area instead of panning
    const float SameSpotDistance = 0.2f;   // metres; clicks closer together than this are on the same spot

    static readonly EditorCommand[] ContextCommands =
        [EditorCommand.Properties, EditorCommand.Duplicate, EditorCommand.Copy, EditorCommand.Cut, EditorCommand.Paste, EditorCommand.Flip, EditorCommand.Remove, EditorCommand.SelectAll];

    (Vector2 Screen, Vector2 World, double Time, MapObject? Hit)? _pointerPress;

    /// <summary>The object hit by the last click, and the position. Clicking the same spot again selects the next object underneath.</summary>
    (MapObject? Object, Vector2 World) _lastClick;

    /// <summary>The object the player last grabbed, and the position. Dragging from the same spot moves it again, even if something is in front of it.</summary>
    (MapObject? Object, Vector2 World) _lastGrabbed;

    (MapObject? Object, Vector2 World) _hover;

    Vector2 PointerInWorld => Camera.ScreenToWorld(Input.Pointer.Position);
    Vector2 PressInWorld => Camera.ScreenToWorld(Input.Pointer.Start);

    /// <summary>The centre of the area the palette doesn't cover.</summary>
    Vector2 ViewCenterInWorld => Camera.ScreenToWorld((UI.PaletteRect.Object.ToWorld(UI.PaletteRect.Rect.Low with { Y = UI.PaletteRect.Rect.High.Y }) + App.Size) / 2);

    static bool IsTouch => Input.Touches is [{ Finger: > 0 }, ..];

    bool IsWithinClickDistance => MInput.ScreenDistanceInPercentOfMinDimension(_pointerPress!.Value.Screen, Input.Pointer.Position) < MaxClickDistance;

    /// <summary>Returns the objects in an area, topmost first.</summary>
    public List<MapObject> GetObjectsInArea(RotatedBounds2D area) =>
        [.. Map.Objects.Where(mapObject => mapObject.GetRotatedBounds().Intersects(area)).Reverse().OrderByDescending(static mapObject => mapObject.HighestOrder)];

    /// <summary>Returns the selection's bounds. If it's a single object, they are rotated like the object.</summary>
    public RotatedBounds2D GetSelectedObjectsBounds()
    {
        if (!HasSelectedObjects)
            return new(default, Vector2.One, 0);
        RotatedBounds2D firstBounds = SelectedObjects[0].GetRotatedBounds();
        if (SelectedObjects.Count == 1)
            return firstBounds;
        var totalBounds = new RotatedBounds2D(firstBounds.center, default, 0);
        foreach (MapObject mapObject in SelectedObjects.List)
            totalBounds.Expand(mapObject.GetRotatedBounds());
        return totalBounds;
    }

    void TickTools()
    {
        if (CurrentEditMode.Value == EditMode.None && !ScreenManager.inst.IsSceneCovered)
        {
            TickKeys();
            if (Input.MousePressed(1) && !Input.Pointer.IsOverUi)
                OpenContextMenu(PointerInWorld);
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
            _pointerPress = (Input.Pointer.Start, PressInWorld, Clock.RealNow, FindDragTarget(PressInWorld));
        if (_pointerPress is not { } press)
            return;
        bool isLongPress = IsTouch && Clock.RealNow > press.Time + LongPressTime;
        if (Input.Touches.Length > 1)
            _pointerPress = null;
        else if (!Input.Pointer.Held)
        {
            if (IsWithinClickDistance)
                Click(press.World);
            _pointerPress = null;
        }
        else if (isLongPress || !IsWithinClickDistance)
            StartDrag(press.Hit, isLongPress);
    }

    /// <summary>Starts moving objects or selecting an area. A moving finger pans the view instead, unless it started on the selection or rested first.</summary>
    void StartDrag(MapObject? hit, bool isLongPress)
    {
        bool isSelected = hit != null && SelectedObjects.Contains(hit), isDestroyed = hit != null && !hit.Exists();
        if (CurrentEditMode.Value == EditMode.Pick || IsTouch && !isLongPress && !isSelected || isDestroyed)
            _pointerPress = null;
        else if (hit == null || EditorShortcut.IsShiftHeld || isLongPress && !isSelected)
            StartTool(EditMode.SelectArea);
        else
        {
            if (!isSelected)
                Select([hit]);
            StartTool(EditMode.Move, hit);
        }
    }

    void SelectArea()
    {
        Vector2 start = _pointerPress!.Value.World, end = PointerInWorld;
        RotatedBounds2D area = new((start + end) / 2, Vector2.Abs(end - start), 0);
        UI.SelectionArea.Draw(Camera.Camera, area, ObjectEditTag.None, Axis2DFlags.None, showsBar: false);
        if (Input.Pointer.Held)
            return;
        FinishTool();
        List<MapObject> objectsInArea = GetObjectsInArea(area);
        Select(EditorShortcut.IsShiftHeld ? SelectedObjects.List.Union(objectsInArea) : objectsInArea);
    }

    void Click(Vector2 position)
    {
        if (Input.Pointer.ClickCount == 2 && Vector2.Distance(position, _lastClick.World) < SameSpotDistance && _lastClick.Object?.Exists() != false)
            return;   // otherwise, a double-click would deselect what it has just selected
        MapObject? target = FindClickTarget(position);
        _lastClick = (target, position);
        _hover = (null, PointerInWorld);
        if (_pick != null)
            Pick(target);
        else if (!EditorShortcut.IsShiftHeld)
            Select(target == null ? [] : [target]);
        else if (GetObjectsAt(position) is [var front, ..])
            Select(SelectedObjects.Contains(front) ? SelectedObjects.List.Where(mapObject => mapObject != front) : SelectedObjects.List.Append(front));
        _lastGrabbed = (target, position);
    }

    /// <summary>Returns what a click would select: the topmost object or, after a click on the same spot, the next one underneath. Null after the last one.</summary>
    MapObject? FindClickTarget(Vector2 position)
    {
        List<MapObject> hits = GetObjectsAt(position);
        bool isRepeatedClick = Vector2.Distance(position, _lastClick.World) < SameSpotDistance && (_pick != null || SelectedObjects.Contains(_lastClick.Object!));
        return hits.ElementAtOrDefault(isRepeatedClick ? hits.IndexOf(_lastClick.Object!) + 1 : 0);
    }

    /// <summary>Returns the object that would move if the player started dragging here.</summary>
    MapObject? FindDragTarget(Vector2 position)
    {
        List<MapObject> hits = GetObjectsAt(position);
        return _lastGrabbed.Object is { } lastGrabbed && Vector2.Distance(position, _lastGrabbed.World) < SameSpotDistance && hits.Contains(lastGrabbed) && SelectedObjects.Contains(lastGrabbed) ? lastGrabbed : hits.FirstOrDefault();
    }

    /// <summary>Returns the objects at a position. Those visible there come first, followed by those whose bounds merely contain it.</summary>
    List<MapObject> GetObjectsAt(Vector2 position)
    {
        RotatedBounds2D clickArea = new(position, new(gridSize * 0.1f), 0);
        List<MapObject> hits = [.. GetObjectsInArea(clickArea).OrderByDescending(mapObject => mapObject.IsVisibleIn(clickArea))];
        return _pick == null ? hits : hits.FindAll(_pick.Allows);
    }

    void Select(IEnumerable<MapObject> objects)
    {
        bool hadSelection = HasSelectedObjects;
        Map.SelectObjects(objects);
        if (HasSelectedObjects || hadSelection)
            PlaySound(HasSelectedObjects ? SelectAudio : DeselectAudio);
    }

    void DrawSelection()
    {
        UI.SelectionArea.DrawHover(Camera.Camera, UpdateHover()?.GetRotatedBounds());
        if (CurrentEditMode.Value == EditMode.SelectArea)
            return;
        if (!HasSelectedObjects || CurrentEditMode.Value == EditMode.Pick)
        {
            UI.SelectionArea.Enable(false);
            return;
        }
        (ObjectEditTag tags, Axis2DFlags axes) = (CurrentEditMode.Value == EditMode.Move ? ObjectEditTag.None : ObjectEditTag.All, Axis2DFlags.All);   // hide the handles while objects are being moved
        foreach (MapObject mapObject in SelectedObjects.List)
            (tags, axes) = (tags & mapObject.Info.EditTags, axes & mapObject.Info.ScalableAxis);
        UI.SelectionArea.Draw(Camera.Camera, _drag?.Frame ?? GetSelectedObjectsBounds(), tags, axes, showsBar: _drag == null);
    }

    /// <summary>Returns the object under the mouse if a click would select it. Only looks for it when the mouse has moved, to save time.</summary>
    MapObject? UpdateHover()
    {
        if (CurrentEditMode.Value is not (EditMode.None or EditMode.Pick) || Input.Pointer.Held || Input.Pointer.IsOverUi || IsTouch)
            _hover = (null, PointerInWorld);
        else if (_hover.World != PointerInWorld)
            _hover = (FindClickTarget(PointerInWorld), PointerInWorld);
        return _hover.Object is { } mapObject && mapObject.Exists() && !SelectedObjects.Contains(mapObject) ? mapObject : null;
    }

    void OpenContextMenu(Vector2 position)
    {
        if (GetObjectsAt(position) is [var hit, ..] && !SelectedObjects.Contains(hit))
            Select([hit]);
        OptionsPopupManager.inst.Draw(Input.Pointer.Position, [.. ContextCommands.Where(CanExecute).Select(command => new PopupOption
        {
            Text = EditorShortcuts.GetLabel(command), ButtonColor = Palette.Grey, OnClick = () => Execute(command, position),
        })]);
    }
}
