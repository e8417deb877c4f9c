using System.Globalization;
using Mirevale.Gameplay;
using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Weapons;

/// <summary>A target that hangs from a post, swings when it is hit, and shows how much damage the last shot did.</summary>
public class Target : Component, IDamagable
{
    const float Height = 1.5f, Radius = 0.5f;   // metres

    public TextVisual Text;

    float _lastDamage;
    long _lastHitFrame;

    /// <summary>Shows the damage. Hits in the same frame are added up, because a single shot can consist of many pellets.</summary>
    public void TakeDamage(DamageArgs args)
    {
        _lastDamage = args.damage + (Clock.Frame == _lastHitFrame ? _lastDamage : 0);
        _lastHitFrame = Clock.Frame;
        Text.Text = _lastDamage.ToString("0.#", CultureInfo.InvariantCulture);
    }

    [Template("DevTools/Weapons/Target")]
    static SceneObject CreateTarget()
    {
        var target = new Target { Text = new() { FontSize = 34, Bold = true, Color = Palette.Ink, Order = -39 } };
        return new("target")
        {
            LevelParts.CreatePicture("Props/signboard#post", -70),
            new SceneObject("board", position: new(0, Height))
            {
                target, target.Text, LevelParts.CreatePicture("Props/target", -40), new Collider(Shape.Circle(Radius)),
                new Body { Mass = 4 }, new HingeJoint { Anchor = new(0, Radius) },
            },
        };
    }
}
