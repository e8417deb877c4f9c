namespace Mirevale.Unused.Effects;

/// <summary>Scrolls pictures placed by hand against the camera that it rides on. What leaves the view on one side comes back on the other.</summary>
[Order(AfterCameras)]
public class CameraParallax : Component
{
    const int AfterCameras = 101;

    public Camera cam;

    /// <summary>Grows with what the camera sees.</summary>
    public SceneObject itemsHolder;

    /// <summary>How far pictures move for each metre of the camera, times their own factor.</summary>
    public float scrollSpeed = 10;
    public float defaultCamOrthSize = 5;
    public List<ParallaxItem> items = [];

    Vector2 _lastPosition;

    /// <summary>The view in units of the holder: from minus this to this.</summary>
    Vector2 _corner;

    protected override void OnCreated()
    {
        _lastPosition = Object.Position;
        defaultCamOrthSize = cam.Size;
        _corner = CornerAt(1);
        foreach (ParallaxItem item in items)
            Scatter(item);
    }

    protected override void OnLateFrame()
    {
        Vector2 motion = _lastPosition - Object.Position;
        _lastPosition = Object.Position;
        float camSizeFactor = cam.Size / defaultCamOrthSize;
        _corner = CornerAt(camSizeFactor);
        itemsHolder.Scale = new(camSizeFactor);
        foreach (ParallaxItem item in items)
        {
            item.clampBoxBounds = item.clampBoxStartBounds * camSizeFactor;
            Scroll(item, motion);
        }
    }

    void Scatter(ParallaxItem item)
    {
        item.root.Scale *= 2;
        item.clampBoxBounds *= 2;
        item.clampBoxStartBounds = item.clampBoxBounds;
        Vector2 reach = _corner + item.clampBoxStartBounds;
        item.root.LocalPosition = new(MRandom.Range(-reach.X, reach.X), 0.5f * MRandom.Range(-reach.Y, reach.Y));
    }

    void Scroll(ParallaxItem item, Vector2 motion)
    {
        Vector2 at = item.root.LocalPosition + motion * scrollSpeed * item.scrollFactor;
        Vector2 reach = _corner + item.clampBoxBounds * 0.25f;
        item.root.LocalPosition = new(Wrap(at.X, motion.X, reach.X), Wrap(at.Y, motion.Y, reach.Y));
    }

    /// <summary>Only what moves outwards comes in on the other side.</summary>
    static float Wrap(float at, float motion, float reach) =>
        motion > 0 && at > reach ? -reach
        : motion < 0 && at < -reach ? reach
        : at;

    Vector2 CornerAt(float camSizeFactor) => cam.View.Size / 2 / camSizeFactor;
}
