using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Fire;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Loose;

/// <summary>Hangs on a cord until something hits one of the two. Then it falls on whoever stands below, and hangs again when the player goes back to his checkpoint. Others only make it swing. Its origin is the hook.</summary>
public class Hanging : Component, IDamagable, IContactListener
{
    /// <summary>In metres a second: slower it crushes nobody.</summary>
    const float Crushing = 1.5f;

    /// <summary>In degrees, and in game seconds.</summary>
    const float Swing = 8, SwingTime = 1.5f;

    /// <summary>A hat that flies off is too light.</summary>
    static readonly int Splinter = Layers.Number("splinter");

    public Body Weight;
    public SceneObject Cord, Thing;
    public FlammableComponent Tinder;

    /// <summary>The effect that is left of it on the ground. Empty: it stays whole.</summary>
    public string Pieces = "";

    /// <summary>Plays when it falls to pieces, on top of the sound of the impact.</summary>
    public AudioInfoSO? BreakSound;

    public void TakeDamage(DamageArgs args) => Hit(args.Shooter);

    public void ContactBegan(Contact contact)
    {
        if (Weight.Kinematic && contact.Other.Object.Layer != Splinter)
            Hit(contact.Other.GetInParents<SController>());
        else if (contact.OtherBody == null && Pieces != "")
            FallToPieces();
        else if (Weight.VelocityBeforeStep.Length() > Crushing && contact.Other.Get<SPhysicsLimb>() is { physicsController.Controller: { IsPlayer: false, condition: SCondition.alive } victim } limb)
            limb.TakeDamage(new BaseDamageArgs { damage = victim.health });
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        Object.Active = Cord.Active = true;
        Tinder.StopFire();
    });

    void Hit(SController? by)
    {
        if (by is not { IsPlayer: false, condition: SCondition.alive })
        {
            Fall();
            return;
        }
        if (!Weight.Kinematic)
            return;
        Tween.Complete(Object);
        Object.PunchAngle(Swing, SwingTime, vibrato: 3);
    }

    void Fall()
    {
        if (!Weight.Kinematic)
            return;
        Tween.Complete(Object);
        Cord.Active = Weight.Kinematic = false;
        AudioManager.Instance.PlayAt(AudioInfoSO.Named("Ropes/RopeSnap"), Object.Position);
    }

    void FallToPieces()
    {
        FX.Particle(Pieces, Thing.Position, 0);
        if (BreakSound != null)
            AudioManager.Instance.PlayAt(BreakSound, Thing.Position);
        Object.Active = false;
    }

    /// <param name="cord">In metres.</param>
    /// <param name="order">Of the cord.</param>
    internal static SceneObject Build(string name, float mass, float cord, int order, params Component[] thing)
    {
        var hanging = new Hanging
        {
            Weight = new() { Kinematic = true, Mass = mass },
            Cord = new("cord")
            {
                new LineVisual { Points = [default, new(0, -cord)], Width = 0.24f, Texture = Assets.Get<Texture>("Ropes/lines#hemp"), Repeats = 2 * cord, Order = order },
                new Collider(Shape.Box(0.3f, cord, new(0, -cord / 2))),
            },
            Thing = new("thing", at: new(0, -cord)), Tinder = new(),
        };
        foreach (Component part in thing)
            hanging.Thing.Add(part);
        hanging.Tinder.OnFireStart.Add(hanging.Fall);
        return new(name) { hanging, hanging.Weight, new StartsOver(), hanging.Tinder, hanging.Cord, hanging.Thing };
    }
}
