using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>The frame around what is selected. It lies on the screen, so its lines and handles are as large in every view.</summary>
public class SelectionArea : Component
{
    /// <summary>Between two corners there must be room for the handle of a side.</summary>
    const float RoomForSides = 70;

    /// <summary>Of a frame around something tiny. Between handles there is room for the thing itself, by which it is moved.</summary>
    const float SmallestFrame = 26, SmallestWithHandles = 60;

    readonly List<SelectionAreaHandle> _handles = [];
    UiRect _place, _hover;

    /// <summary>From the frame to the handle that turns it.</summary>
    SceneObject _stem;

    /// <summary>Beside the frame: what can be done with the selection.</summary>
    SelectionBar _bar;

    public event Action<SelectionAreaHandle>? OnHandlePressed;

    float Factor => Object.GetInParents<Canvas>()!.Factor;

    public void Enable(bool show)
    {
        _place.Object.Active = show;
        _bar.Object.Active = show;
    }

    /// <summary>With the handles for what may be done to it, and those commands beside it.</summary>
    public void Draw(Camera camera, RotatedBounds2D bounds, ObjectEditTag editTags, Axis2DFlags scalableAxis, bool showsBar)
    {
        Enable(true);
        bounds = Grown(bounds, editTags.HasFlag(ObjectEditTag.CanScale) ? SmallestWithHandles : SmallestFrame, camera);
        Lay(_place, camera, bounds);
        foreach (SelectionAreaHandle handle in _handles)
            handle.Object.Active = handle.Type == SelectionHandleType.Rotate
                ? editTags.HasFlag(ObjectEditTag.CanRotate)
                : editTags.HasFlag(ObjectEditTag.CanScale) && scalableAxis.HasFlag(handle.ScaleAxis) && (scalableAxis != Axis2DFlags.All || HasRoom(handle, _place.Extra));
        _stem.Active = editTags.HasFlag(ObjectEditTag.CanRotate);
        _bar.Object.Active = showsBar;
        if (showsBar)
            _bar.PlaceBelow(bounds, camera, Factor);
    }

    /// <summary>Around what a click would take, if there is something.</summary>
    public void DrawHover(Camera camera, RotatedBounds2D? bounds)
    {
        _hover.Object.Active = bounds != null;
        if (bounds != null)
            Lay(_hover, camera, Grown(bounds.Value, SmallestFrame, camera));
    }

    /// <summary>To what it must measure on the screen at least.</summary>
    RotatedBounds2D Grown(RotatedBounds2D bounds, float least, Camera camera) => new(bounds.center, Vector2.Max(bounds.size, new(least / PerMetre(camera))), bounds.rotation);

    void Lay(UiRect frame, Camera camera, RotatedBounds2D bounds) =>
        (frame.Shift, frame.Extra, frame.Object.LocalAngle) = (camera.ToScreen(bounds.center) / Factor, bounds.size * PerMetre(camera), bounds.rotation);

    float PerMetre(Camera camera) => App.Size.Y / camera.View.Size.Y / Factor;

    protected override void OnCreated()
    {
        GetAllInChildren(_handles, includeInactive: true);
        foreach (SelectionAreaHandle handle in _handles)
            handle.OnPressed += pressed => OnHandlePressed?.Invoke(pressed);
        Enable(false);
    }

    static bool HasRoom(SelectionAreaHandle handle, Vector2 size) => handle.ScaleAxis == Axis2DFlags.All || (handle.LocalAxis.X == 0 ? size.X : size.Y) > RoomForSides;

    internal static SelectionArea Build()
    {
        var area = new SelectionArea { _place = Anywhere(), _hover = Anywhere(), _bar = SelectionBar.Build() };
        var frame = new SceneObject("frame") { area._place, Picture("frame", ImageMode.Sliced) };
        frame.Add(area._stem = new("stem") { UiRect.At(Anchor.Top, new(8, 28), new(0, 26)), Picture("handle-stem") });
        for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++)
                if ((x, y) != (0, 0))
                    frame.Add(ScaleHandle(new(x, y)));
        frame.Add(Handle(new() { Type = SelectionHandleType.Rotate }, "handle-turn", Anchor.Top, new(36), new(0, 40)));
        _ = new SceneObject("selection") { UiRect.Fill(), area, new SceneObject("hover", active: false) { area._hover, Picture("hover", ImageMode.Sliced) }, frame, area._bar.Object };
        return area;
    }

    static UiRect Anywhere()
    {
        UiRect place = UiRect.At(Anchor.BottomLeft, default);
        place.Pivot = Anchor.Center;
        return place;
    }

    static SceneObject ScaleHandle(Vector2 axis)
    {
        bool isCorner = axis.X * axis.Y != 0;
        SceneObject handle = Handle(new() { Type = SelectionHandleType.Scale, LocalAxis = axis }, isCorner ? "handle" : "handle-side", (axis + Vector2.One) / 2, isCorner ? new(24) : new(16, 32), default);
        handle.LocalAngle = axis.X == 0 ? 90 : 0;
        return handle;
    }

    static SceneObject Handle(SelectionAreaHandle handle, string picture, Vector2 spot, Vector2 size, Vector2 shift)
    {
        const float margin = 8;   // easier to hit than it looks
        UiRect place = UiRect.At(spot, size + new Vector2(margin), shift);
        place.Pivot = Anchor.Center;
        Image image = Picture(picture);
        return new("handle")
        {
            place, handle, new Image { Color = Color.Clear }, new Highlight { Ground = image }, new SceneObject("picture") { UiRect.Fill(margin / 2), image },
        };
    }

    static Image Picture(string name, ImageMode mode = default) => new() { Sprite = Assets.Get<Sprite>("Maps/editor#" + name), Mode = mode, CatchesPointer = false };
}
