using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Fire;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>An object on a cord that falls when hit, crushing any enemy below. Hits by living enemies only make it swing. The origin is the hook.</summary>
public class HangingObject : Component, IDamagable, IContactListener
{
    const float MinCrushSpeed = 1.5f;   // m/s
    const float SwingAngle = 8,   // degrees
        SwingTime = 1.5f;   // seconds

    static readonly int SplinterLayer = Layers.GetNumber("splinter");   // debris such as lost hats, which is too light to knock the object down

    public Body Weight;
    public SceneObject Cord, HungObject;
    public FlammableComponent Flammable;

    /// <summary>The particle effect that replaces the object when it hits the ground, or empty if it doesn't break.</summary>
    public string BreakEffect = "";

    /// <summary>The sound of the object breaking, played on top of the impact sound.</summary>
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
        FX.Particle(BreakEffect, HungObject.Position, 90);
        if (BreakSound != null)
            AudioManager.Instance.PlayAt(BreakSound, HungObject.Position);
        Object.Active = false;
    }

    internal static SceneObject Build(string name, float mass, float cordLength, int cordOrder, params Component[] parts)
    {
        var hangingObject = new HangingObject
        {
            Weight = new() { Kinematic = true, Mass = mass },
            Cord = new("cord")
            {
                new LineVisual { Points = [default, new(0, -cordLength)], Width = 0.24f, Texture = Assets.Get<Texture>("Ropes/lines#hemp"), Repeats = 2 * cordLength, Order = cordOrder },
                new Collider(Shape.Box(0.3f, cordLength, new(0, -cordLength / 2))),
            },
            HungObject = new("object", position: new(0, -cordLength)), Flammable = new(),
        };
        foreach (Component part in parts)
            hangingObject.HungObject.Add(part);
        hangingObject.Flammable.OnFireStart.Add(hangingObject.Fall);
        return new(name) { hangingObject, hangingObject.Weight, new RestartableBody(), hangingObject.Flammable, hangingObject.Cord, hangingObject.HungObject };
    }
}
