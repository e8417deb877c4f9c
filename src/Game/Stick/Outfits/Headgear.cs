namespace Mirevale.Stick.Outfits;

/// <summary>Sits on somebody's head, over whatever he wears, until it flies off.</summary>
public class Headgear : Component
{
    /// <summary>Between the head and the near arm.</summary>
    const int Order = 58;

    /// <summary>In metres a second and radians a second.</summary>
    const float FlyOffSpeed = 4, FlyOffSpin = 5;

    /// <summary>In metres and game seconds.</summary>
    const float JumpHeight = 0.9f, JumpTime = 0.7f;

    SController _wearer;

    /// <param name="picture">Its origin is the head's.</param>
    public static Headgear PutOn(SController wearer, Sprite picture)
    {
        var gear = new Headgear { _wearer = wearer };
        wearer.physicsController.GetLimb("head")!.GetGraphics().Object.Add(new SceneObject("headgear") { gear, new SpriteVisual { Sprite = picture, Order = Order } });
        return gear;
    }

    /// <summary>At a shock: it comes down where it was.</summary>
    public void Jump() => Tween.Value(Object, 0, 1, JumpTime, progress => Object.LocalPosition = new(0, 4 * progress * (1 - progress) * JumpHeight)).With(Ease.Linear);

    /// <summary>On the head of whoever lies it would stick in the ground.</summary>
    public void FlyOff()
    {
        if (!this.Exists() || Get<Body>() != null)
            return;   // its wearer has vanished, or it has flown off before
        Tween.Stop(Object);
        Box bounds = Get<SpriteVisual>()!.LocalBounds;
        Object.Layer = Layers.Number("splinter");
        Object.SetParent(_wearer.Object.Parent);
        Object.Add(new Collider(Shape.Box(bounds.Size.X, bounds.Size.Y, bounds.Center)));
        Object.Add(new Body { Mass = 0.3f, Velocity = _wearer.physicsController.GetMeanVelocity() + new Vector2(0, FlyOffSpeed), Spin = FlyOffSpin });
    }
}
