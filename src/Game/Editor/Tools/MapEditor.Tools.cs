using Mirevale.Core.Pointer;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>What the pointer chooses in the map.</summary>
public partial class MapEditor
{
    /// <summary>A press that strays less is a click, as a share of the screen.</summary>
    const float MaxClickDistance = 0.01f;

    /// <summary>A finger that rests so long draws a box, as it pans otherwise.</summary>
    const double LongPressTime = 0.3;

    /// <summary>Two clicks so near each other mean the same spot.</summary>
    const float SameSpotDistance = 0.2f;

    static readonly EditorCommand[] ContextCommands =
        [EditorCommand.Properties, EditorCommand.Duplicate, EditorCommand.Copy, EditorCommand.Cut, EditorCommand.Paste, EditorCommand.Flip, EditorCommand.Remove, EditorCommand.SelectAll];

    (Vector2 Screen, Vector2 World, double Time, MapObject? Hit)? _press;

    /// <summary>Each click on the same spot goes one object deeper.</summary>
    (MapObject? Object, Vector2 World) _lastClick;

    /// <summary>What the mouse has taken last, and where: there it takes it again, whatever lies before it.</summary>
    (MapObject? Object, Vector2 World) _lastGrabbed;

    (MapObject? Object, Vector2 World) _hover;

    Vector2 PointerInWorld => Camera.ScreenToWorld(Input.Pointer.Position);

    /// <summary>Of what the palette leaves free.</summary>
    Vector2 ViewCenterInWorld => Camera.ScreenToWorld((UI.Palette.Object.ToWorld(UI.Palette.Rect.Low with { Y = UI.Palette.Rect.High.Y }) + App.Size) / 2);

    static bool IsTouch => Input.Touches is [{ Finger: > 0 }, ..];

    bool IsWithinClickDistance => MInput.ScreenDistanceInPercentOfMinDimension(_press!.Value.Screen, Input.Pointer.Position) < MaxClickDistance;

    /// <summary>The frontmost first.</summary>
    public List<MapObject> GetObjectsInArea(RotatedBounds2D area) =>
        [.. Map.Objects.Where(o => o.GetRotatedBounds().Intersects(area)).Reverse().OrderByDescending(static o => o.FrontOrder)];

    /// <summary>Around one as it is turned, around many upright.</summary>
    public RotatedBounds2D GetSelectedObjectsBounds()
    {
        if (!HasSelectedObjects)
            return new(default, Vector2.One, 0);
        RotatedBounds2D first = SelectedObjects[0].GetRotatedBounds();
        if (SelectedObjects.Count == 1)
            return first;
        var all = new RotatedBounds2D(first.center, default, 0);
        foreach (MapObject o in SelectedObjects.List)
            all.Expand(o.GetRotatedBounds());
        return all;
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
            _press = (Input.Pointer.Position, PointerInWorld, Clock.RealNow, FindDragTarget(PointerInWorld));
        if (_press is not { } press)
            return;
        bool isLongPress = IsTouch && Clock.RealNow > press.Time + LongPressTime;
        if (Input.Touches.Length > 1)
            _press = null;
        else if (!Input.Pointer.Held)
        {
            if (IsWithinClickDistance)
                Click(press.World);
            _press = null;
        }
        else if (isLongPress || !IsWithinClickDistance)
            StartDrag(press.Hit, isLongPress);
    }

    /// <summary>The mouse moves what it presses, or draws a box. A finger pans, unless it rested first or pressed what is selected. A key may have removed that since.</summary>
    void StartDrag(MapObject? hit, bool isLongPress)
    {
        bool isSelected = hit != null && SelectedObjects.Contains(hit), isGone = hit != null && !hit.Exists();
        if (CurrentEditMode.Value == EditMode.Pick || IsTouch && !isLongPress && !isSelected || isGone)
            _press = null;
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
        Vector2 from = _press!.Value.World, to = PointerInWorld;
        RotatedBounds2D area = new((from + to) / 2, Vector2.Abs(to - from), 0);
        UI.SelectionArea.Draw(Camera.Camera, area, ObjectEditTag.None, Axis2DFlags.None, showsBar: false);
        if (Input.Pointer.Held)
            return;
        FinishTool();
        List<MapObject> found = GetObjectsInArea(area);
        Select(EditorShortcut.IsShiftHeld ? SelectedObjects.List.Union(found) : found);
    }

    void Click(Vector2 position)
    {
        MapObject? next = FindClickTarget(position);
        _lastClick = (next, position);
        _hover = (null, PointerInWorld);
        if (_pick != null)
            Pick(next);
        else if (!EditorShortcut.IsShiftHeld)
            Select(next == null ? [] : [next]);
        else if (GetObjectsAt(position) is [var front, ..])
            Select(SelectedObjects.Contains(front) ? SelectedObjects.List.Where(o => o != front) : SelectedObjects.List.Append(front));
        _lastGrabbed = (next, position);
    }

    /// <summary>What a click would take: the frontmost, then the one below, and after the last nothing. What has been let go since is taken anew.</summary>
    MapObject? FindClickTarget(Vector2 position)
    {
        List<MapObject> hits = GetObjectsAt(position);
        bool isRepeatedClick = Vector2.Distance(position, _lastClick.World) < SameSpotDistance && (_pick != null || SelectedObjects.Contains(_lastClick.Object!));
        return hits.ElementAtOrDefault(isRepeatedClick ? hits.IndexOf(_lastClick.Object!) + 1 : 0);
    }

    /// <summary>What a drag would move.</summary>
    MapObject? FindDragTarget(Vector2 position)
    {
        List<MapObject> hits = GetObjectsAt(position);
        return _lastGrabbed.Object is { } lastGrabbed && Vector2.Distance(position, _lastGrabbed.World) < SameSpotDistance && hits.Contains(lastGrabbed) && SelectedObjects.Contains(lastGrabbed) ? lastGrabbed : hits.FirstOrDefault();
    }

    /// <summary>What is seen there comes before what only lies around it.</summary>
    List<MapObject> GetObjectsAt(Vector2 position)
    {
        RotatedBounds2D spot = new(position, new(gridSize * 0.1f), 0);
        List<MapObject> hits = [.. GetObjectsInArea(spot).OrderByDescending(o => o.IsVisibleIn(spot))];
        return _pick == null ? hits : hits.FindAll(_pick.Allows);
    }

    void Select(IEnumerable<MapObject> objects)
    {
        bool hadSelection = HasSelectedObjects;
        Map.SelectObjects(objects);
        if (HasSelectedObjects || hadSelection)
            Play(HasSelectedObjects ? SelectAudio : DeselectAudio);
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
        (ObjectEditTag tags, Axis2DFlags axes) = (CurrentEditMode.Value == EditMode.Move ? ObjectEditTag.None : ObjectEditTag.All, Axis2DFlags.All);   // no handle comes under what is moved
        foreach (MapObject o in SelectedObjects.List)
            (tags, axes) = (tags & o.Info.EditTags, axes & o.Info.ScalableAxis);
        UI.SelectionArea.Draw(Camera.Camera, _drag?.Frame ?? GetSelectedObjectsBounds(), tags, axes, showsBar: _drag == null);
    }

    /// <summary>What the mouse rests on, if a click would take it. Looked for only when the mouse moves over the map.</summary>
    MapObject? UpdateHover()
    {
        if (CurrentEditMode.Value is not (EditMode.None or EditMode.Pick) || Input.Pointer.Held || Input.Pointer.IsOverUi || IsTouch)
            _hover = (null, PointerInWorld);
        else if (_hover.World != PointerInWorld)
            _hover = (FindClickTarget(PointerInWorld), PointerInWorld);
        return _hover.Object is { } o && o.Exists() && !SelectedObjects.Contains(o) ? o : null;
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
