namespace Mirevale.Stick.Outfits;

/// <summary>Headgear worn on top of any outfit, until it flies off.</summary>
public class Headgear : Component
{
    const int Order = 58;   // sorting order between the head and the arm nearer the camera

    const float FlyOffSpeed = 4,   // m/s
        FlyOffSpin = 5;   // radians per second

    const float JumpHeight = 0.9f,   // metres
        JumpTime = 0.7f;   // seconds

    SController _wearer;

    /// <param name="sprite">The headgear's sprite. Its origin must match that of the head's sprite.</param>
    public static Headgear PutOn(SController wearer, Sprite sprite)
    {
        var headgear = new Headgear { _wearer = wearer };
        wearer.physicsController.GetLimb("head")!.GetGraphics().Object.Add(new SceneObject("headgear") { headgear, new SpriteVisual { Sprite = sprite, Order = Order } });
        return headgear;
    }

    /// <summary>Makes the headgear jump off the head and land on it again, e.g. out of fright.</summary>
    public void Jump() => Tween.Value(Object, 0, 1, JumpTime, progress => Object.LocalPosition = new(0, 4 * progress * (1 - progress) * JumpHeight)).With(Ease.Linear);

    /// <summary>Makes the headgear fly off, e.g. when its wearer dies. If it stayed on, it would stick in the ground once the figure is lying down.</summary>
    public void FlyOff()
    {
        if (!this.Exists() || Get<Body>() != null)
            return;   // the wearer is gone, or the headgear has already flown off
        Tween.Stop(Object);
        Box bounds = Get<SpriteVisual>()!.LocalBounds;
        Object.Layer = Layers.GetNumber("splinter");
        Object.SetParent(_wearer.Object.Parent);
        Object.Add(new Collider(Shape.Box(bounds.Size.X, bounds.Size.Y, bounds.Center)));
        Object.Add(new Body { Mass = 0.3f, Velocity = _wearer.physicsController.GetMeanVelocity() + new Vector2(0, FlyOffSpeed), Spin = FlyOffSpin });
    }
}
