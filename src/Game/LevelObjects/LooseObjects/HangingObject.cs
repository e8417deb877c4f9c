using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Fire;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Hangs on a cord until something hits one of the two. Then it falls on whoever stands below, and hangs again when the player goes back to his checkpoint. Others only make it swing. Its origin is the hook.</summary>
public class HangingObject : Component, IDamagable, IContactListener
{
    /// <summary>In metres a second: slower it crushes nobody.</summary>
    const float MinCrushSpeed = 1.5f;

    /// <summary>In degrees, and in game seconds.</summary>
    const float SwingAngle = 8, SwingTime = 1.5f;

    /// <summary>A hat that flies off is too light.</summary>
    static readonly int SplinterLayer = Layers.Number("splinter");

    public Body Weight;
    public SceneObject Cord, HungObject;
    public FlammableComponent Flammable;

    /// <summary>The effect that is left of it on the ground. Empty: it stays whole.</summary>
    public string BreakEffect = "";

    /// <summary>Plays when it falls to pieces, on top of the sound of the impact.</summary>
    public AudioInfoSO? BreakSound;

    public void TakeDamage(DamageArgs args) => Hit(args.Shooter);

    public void ContactBegan(Contact contact)
    {
        if (Weight.Kinematic && contact.Other.Object.Layer != SplinterLayer)
            Hit(contact.Other.GetInParents<SController>());
        else if (contact.OtherBody == null && BreakEffect != "")
            Shatter();
        else if (Weight.VelocityBeforeStep.Length() > MinCrushSpeed && contact.Other.Get<SPhysicsLimb>() is { physicsController.Controller: { IsPlayer: false, condition: SCondition.alive } victim } limb)
            limb.TakeDamage(new BaseDamageArgs { damage = victim.health });
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        Object.Active = Cord.Active = true;
        Flammable.StopFire();
    });

    void Hit(SController? attacker)
    {
        if (attacker is not { IsPlayer: false, condition: SCondition.alive })
        {
            Fall();
            return;
        }
        if (!Weight.Kinematic)
            return;
        Tween.Complete(Object);
        Object.PunchAngle(SwingAngle, SwingTime, vibrato: 3);
    }

    void Fall()
    {
        if (!Weight.Kinematic)
            return;
        Tween.Complete(Object);
        Cord.Active = Weight.Kinematic = false;
        AudioManager.Instance.PlayAt(AudioInfoSO.Get("Ropes/RopeSnap"), Object.Position);
    }

    void Shatter()
    {
        FX.Particle(BreakEffect, HungObject.Position, 0);
        if (BreakSound != null)
            AudioManager.Instance.PlayAt(BreakSound, HungObject.Position);
        Object.Active = false;
    }

    /// <param name="cord">In metres.</param>
    /// <param name="order">Of the cord.</param>
    internal static SceneObject Build(string name, float mass, float cord, int order, params Component[] parts)
    {
        var hanging = new HangingObject
        {
            Weight = new() { Kinematic = true, Mass = mass },
            Cord = new("cord")
            {
                new LineVisual { Points = [default, new(0, -cord)], Width = 0.24f, Texture = Assets.Get<Texture>("Ropes/lines#hemp"), Repeats = 2 * cord, Order = order },
                new Collider(Shape.Box(0.3f, cord, new(0, -cord / 2))),
            },
            HungObject = new("thing", at: new(0, -cord)), Flammable = new(),
        };
        foreach (Component part in parts)
            hanging.HungObject.Add(part);
        hanging.Flammable.OnFireStart.Add(hanging.Fall);
        return new(name) { hanging, hanging.Weight, new RestartableBody(), hanging.Flammable, hanging.Cord, hanging.HungObject };
    }
}
