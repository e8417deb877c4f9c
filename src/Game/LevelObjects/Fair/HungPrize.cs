using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Loose;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Fair;

/// <summary>Hangs on a string until it is hit from above. It is heavier than it looks to whoever stands below. Its origin is the hook.</summary>
public class HungPrize : Component, IDamagable, IContactListener
{
    const float String = 0.5f, Blow = 200;

    /// <summary>In metres a second: slower it hurts nobody.</summary>
    const float Fast = 1.5f;

    /// <summary>In degrees, and in seconds.</summary>
    const float Sway = 12, SwayTime = 1;

    /// <summary>Whoever rides past doesn't touch it, but shots do.</summary>
    static readonly int Hanging = Layers.Number("rope");

    public Body Thing;
    public SceneObject Picture;
    public LineVisual Line;

    bool _hasHit;

    /// <summary>Those who stand below it only make it swing.</summary>
    public void TakeDamage(DamageArgs args)
    {
        if (!Thing.Kinematic)
            return;
        if (args is BulletDamageArgs { direction.Y: > 0 })
        {
            Tween.Complete(Picture);
            Picture.PunchAngle(Sway, SwayTime, vibrato: 4);
            return;
        }
        Thing.Kinematic = Line.Enabled = false;
        Object.Layer = 0;
    }

    public void ContactBegan(Contact contact)
    {
        if (_hasHit || Thing.Kinematic || Thing.VelocityBefore.Length() < Fast || contact.OtherBody?.Get<SPhysicsLimb>() is not { } limb || limb.Above<SEnemy>() == null)
            return;
        _hasHit = true;
        limb.TakeDamage(new BaseDamageArgs { damage = Blow });
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => (Line.Enabled, _hasHit, Object.Layer) = (true, false, Hanging));

    [Template("Prefabs/LevelObjects/HungPrize")]
    static SceneObject Build()
    {
        var prize = new HungPrize { Thing = new() { Kinematic = true, Mass = 12 }, Picture = new("picture") { LevelParts.Picture("Props/duck-stall#safe", -52) }, Line = new() { Points = [default, new(0, -String)], Width = 0.05f, Color = Paint.Ink, Order = -53 } };
        return new("HungPrize")
        {
            prize.Line,
            new SceneObject("thing", at: new(0, -String), layer: "rope") { prize, prize.Thing, prize.Picture, new StartsOver(), new Collider(Shape.Box(1.1f, 1.05f, new(0, -0.65f))), LevelParts.Knock("HitMetal") },
        };
    }
}
