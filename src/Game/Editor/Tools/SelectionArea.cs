using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>The frame around the selection. It's part of the UI, so its lines and handles stay the same size at any zoom level.</summary>
public class SelectionArea : Component
{
    const float MinSideForHandle = 70;   // on shorter sides, there's no room for a handle between the corners
    const float MinFrameSize = 26,
        MinFrameSizeWithHandles = 60;   // leaves room between the handles for dragging the object

    readonly List<SelectionAreaHandle> _handles = [];
    UiRect _frame, _hoverFrame;
    SceneObject _handleStem;   // connects the frame to its rotation handle
    SelectionBar _selectionBar;   // buttons for editing the selection

    public event Action<SelectionAreaHandle>? OnHandlePressed;

    float Factor => Object.GetInParents<Canvas>()!.Factor;

    public void Enable(bool show)
    {
        _frame.Object.Active = show;
        _selectionBar.Object.Active = show;
    }

    /// <summary>Draws the frame, with handles for everything the player can do to the selection. <paramref name="showsBar"/> adds buttons.</summary>
    public void Draw(Camera camera, RotatedBounds2D bounds, ObjectEditTag editTags, Axis2DFlags scalableAxis, bool showsBar)
    {
        Enable(true);
        bounds = ExpandToMinSize(bounds, editTags.HasFlag(ObjectEditTag.CanScale) ? MinFrameSizeWithHandles : MinFrameSize, camera);
        PositionFrame(_frame, camera, bounds);
        foreach (SelectionAreaHandle handle in _handles)
            handle.Object.Active = handle.Type == SelectionHandleType.Rotate
                ? editTags.HasFlag(ObjectEditTag.CanRotate)
                : editTags.HasFlag(ObjectEditTag.CanScale) && scalableAxis.HasFlag(handle.ScaleAxis) && (scalableAxis != Axis2DFlags.All || HasRoomForHandle(handle, _frame.ExtraSize));
        _handleStem.Active = editTags.HasFlag(ObjectEditTag.CanRotate);
        _selectionBar.Object.Active = showsBar;
        if (showsBar)
            _selectionBar.PlaceNextTo(bounds, camera, Factor);
    }

    /// <summary>Draws a frame around the object a click would select, if there is one.</summary>
    public void DrawHover(Camera camera, RotatedBounds2D? bounds)
    {
        _hoverFrame.Object.Active = bounds != null;
        if (bounds != null)
            PositionFrame(_hoverFrame, camera, ExpandToMinSize(bounds.Value, MinFrameSize, camera));
    }

    /// <summary>Enlarges bounds that would be too small on screen.</summary>
    RotatedBounds2D ExpandToMinSize(RotatedBounds2D bounds, float minSize, Camera camera) => new(bounds.center, Vector2.Max(bounds.size, new(minSize / GetUnitsPerMetre(camera))), bounds.rotation);

    void PositionFrame(UiRect frame, Camera camera, RotatedBounds2D bounds) =>
        (frame.Shift, frame.ExtraSize, frame.Object.LocalAngle) = (camera.ToScreen(bounds.center) / Factor, bounds.size * GetUnitsPerMetre(camera), bounds.rotation);

    float GetUnitsPerMetre(Camera camera) => App.Size.Y / camera.View.Size.Y / Factor;

    protected override void OnCreated()
    {
        GetAllInChildren(_handles, includeInactive: true);
        foreach (SelectionAreaHandle handle in _handles)
            handle.OnPressed += pressed => OnHandlePressed?.Invoke(pressed);
        Enable(false);
    }

    static bool HasRoomForHandle(SelectionAreaHandle handle, Vector2 size) => handle.ScaleAxis == Axis2DFlags.All || (handle.LocalAxis.X == 0 ? size.X : size.Y) > MinSideForHandle;

    internal static SelectionArea Build()
    {
        var area = new SelectionArea { _frame = CreateFrameRect(), _hoverFrame = CreateFrameRect(), _selectionBar = SelectionBar.Build() };
        var frame = new SceneObject("frame") { area._frame, CreateImage("frame", ImageMode.Sliced) };
        frame.Add(area._handleStem = new("stem") { UiRect.At(Anchor.Top, new(8, 28), new(0, 26)), CreateImage("handle-stem") });
        for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++)
                if ((x, y) != (0, 0))
                    frame.Add(CreateScaleHandle(new(x, y)));
        frame.Add(CreateHandle(new() { Type = SelectionHandleType.Rotate }, "handle-turn", Anchor.Top, new(36), new(0, 40)));
        _ = new SceneObject("selection") { UiRect.Fill(), area, new SceneObject("hover", active: false) { area._hoverFrame, CreateImage("hover", ImageMode.Sliced) }, frame, area._selectionBar.Object };
        return area;
    }

    static UiRect CreateFrameRect()
    {
        UiRect rect = UiRect.At(Anchor.BottomLeft, default);
        rect.Pivot = Anchor.Center;
        return rect;
    }

    static SceneObject CreateScaleHandle(Vector2 axis)
    {
        bool isCorner = axis.X * axis.Y != 0;
        SceneObject handle = CreateHandle(new() { Type = SelectionHandleType.Scale, LocalAxis = axis }, isCorner ? "handle" : "handle-side", (axis + Vector2.One) / 2, isCorner ? new(24) : new(16, 32), default);
        handle.LocalAngle = axis.X == 0 ? 90 : 0;
        return handle;
    }

    static SceneObject CreateHandle(SelectionAreaHandle handle, string picture, Vector2 anchor, Vector2 size, Vector2 offset)
    {
        const float margin = 8;   // makes the handle easier to hit
        UiRect rect = UiRect.At(anchor, size + new Vector2(margin), offset);
        rect.Pivot = Anchor.Center;
        Image image = CreateImage(picture);
        return new("handle")
        {
            rect, handle, new Image { Color = Color.Clear }, new Highlight { Background = image }, new SceneObject("picture") { UiRect.Fill(margin / 2), image },
        };
    }

    static Image CreateImage(string name, ImageMode mode = default) => new() { Sprite = Assets.Get<Sprite>("Maps/editor#" + name), Mode = mode, CatchesPointer = false };
}
