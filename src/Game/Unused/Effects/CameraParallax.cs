namespace Mirevale.Unused.Effects;

/// <summary>Scrolls sprites as the camera moves. Sprites that leave the view reappear on the other side.</summary>
[Order(UpdateOrder)]
public class CameraParallax : Component
{
    const int UpdateOrder = 101;   // execution order

    public Camera cam;
    public SceneObject itemsHolder;   // scaled to the size of the camera's view
    public float scrollSpeed = 10;   // metres the sprites move per metre of camera movement; multiplied by each sprite's scrollFactor
    public float defaultCamOrthSize = 5;
    public List<ParallaxItem> items = [];

    Vector2 _lastPosition;
    Vector2 _viewExtent;   // half the size of the view, in the units of itemsHolder

    protected override void OnCreated()
    {
        _lastPosition = Object.Position;
        defaultCamOrthSize = cam.Size;
        _viewExtent = GetViewExtent(1);
        foreach (ParallaxItem item in items)
            PlaceRandomly(item);
    }

    protected override void OnLateFrame()
    {
        Vector2 motion = _lastPosition - Object.Position;
        _lastPosition = Object.Position;
        float camSizeFactor = cam.Size / defaultCamOrthSize;
        _viewExtent = GetViewExtent(camSizeFactor);
        itemsHolder.Scale = new(camSizeFactor);
        foreach (ParallaxItem item in items)
        {
            item.clampBoxBounds = item.clampBoxStartBounds * camSizeFactor;
            Scroll(item, motion);
        }
    }

    void PlaceRandomly(ParallaxItem item)
    {
        item.root.Scale *= 2;
        item.clampBoxBounds *= 2;
        item.clampBoxStartBounds = item.clampBoxBounds;
        Vector2 range = _viewExtent + item.clampBoxStartBounds;
        item.root.LocalPosition = new(MRandom.Range(-range.X, range.X), 0.5f * MRandom.Range(-range.Y, range.Y));
    }

    void Scroll(ParallaxItem item, Vector2 motion)
    {
        Vector2 position = item.root.LocalPosition + motion * scrollSpeed * item.scrollFactor;
        Vector2 range = _viewExtent + item.clampBoxBounds * 0.25f;
        item.root.LocalPosition = new(Wrap(position.X, motion.X, range.X), Wrap(position.Y, motion.Y, range.Y));
    }

    /// <summary>Moves a sprite to the other side, but only if it's moving out of view.</summary>
    static float Wrap(float position, float motion, float range) =>
        motion > 0 && position > range ? -range
        : motion < 0 && position < -range ? range
        : position;

    Vector2 GetViewExtent(float camSizeFactor) => cam.View.Size / 2 / camSizeFactor;
}
