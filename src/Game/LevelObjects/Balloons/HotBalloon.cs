using Korvo.Ropes;
using Mirevale.Equipment.Ropes;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>The silk of a balloon with a robber's face. A single hole, and it hisses off; each balloon that it meets at once gets one too. Its origin is its mouth.</summary>
public class HotBalloon : Component, IDamagable, IContactListener
{
    /// <summary>In metres: the rope to the next one is so much longer than the way, and without it this one hangs so much lower, and the next one higher.</summary>
    const float Slack = 1.15f, Pull = 1;
    const int RopeOrder = -63;

    public BalloonFlight Flight;
    public BalloonCrew Crew;
    public SpriteVisual Face;
    public Sprite Shocked, Spent;

    /// <summary>Air comes out there.</summary>
    public Particles Leak;
    public AudioSource Hiss;

    /// <summary>On its head.</summary>
    public BalloonPan? Pan;

    /// <summary>The higher one that it is tied to.</summary>
    public HotBalloon? Next;

    readonly List<VerletRope> _ropes = [];
    VerletRope? _tie;

    public bool IsTorn { get; private set; }

    /// <summary>By whoever is near with a flame.</summary>
    [SceneCall]
    public void Burn() => TakeDamage(new FireDamageArgs(0) { Shooter = SController.Played });

    /// <summary>Whoever did it wants to see where it goes.</summary>
    public void TakeDamage(DamageArgs args)
    {
        if (IsTorn)
            return;
        Tear(args switch
        {
            BulletDamageArgs bullet => bullet.point,
            ExplosionDamageArgs blast => blast.explosionPoint,
            _ => args.Shooter?.GetCurrentRootT().Position ?? default,
        });
        args.Shooter?.Get<SWeaponController>()?.StopShooting();
    }

    public void ContactBegan(Contact contact)
    {
        Flight.Touch(contact);
        if (contact.Own != Flight.Hull)
            return;
        if (contact.Other.GetInParents<CircularSaw>() != null || contact.OtherBody is { } other && (other.Get<HotBalloon>() ?? other.Get<BalloonCrew>()?.Balloon) is { Flight.IsTaut: true })
            Tear(contact.Points[0].Position);
    }

    protected override void OnStarted()
    {
        if (Next != null)
            TieTo(Next);
    }

    protected override void OnFixedStep()
    {
        if (_tie == null || _tie.Exists() && _tie.Anchors.TrueForAll(static anchor => anchor.IsActive))
            return;
        _tie = null;
        Flight.Sink(Pull);
        Next!.Flight.Sink(-Pull);
    }

    void TieTo(HotBalloon next)
    {
        SceneObject own = Crew.Object, other = next.Crew.Object, tie = RopeTemplates.Between("rope", Slack * Vector2.Distance(own.Position, other.Position), own, other);
        _tie = tie.Get<VerletRope>()!;
        (_tie.LineRenderer.Width, _tie.LineRenderer.Order) = (0.3f, RopeOrder);
        Object.Parent!.Add(tie);
        _ropes.Add(_tie);
        next._ropes.Add(_tie);
    }

    void Tear(Vector2 at)
    {
        if (IsTorn)
            return;
        IsTorn = true;
        foreach (VerletRope rope in _ropes)
            if (rope.Exists())
                rope.Cut(0.5f);
        Pan?.FallOff();
        Leak.Emits = true;
        Leak.Object.LocalAngle = Flight.FlyOff(at, Leak.Object);
        Hiss.Play();
        Face.Sprite = Shocked;
        this.Wait(Empty, BalloonFlight.BlowTime);
        Crew.HoldOn();
    }

    void Empty()
    {
        Leak.Emits = false;
        Face.Sprite = Spent;
    }
}
