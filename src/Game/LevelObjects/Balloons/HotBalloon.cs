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
    const float RopeSlack = 1.15f, RopePull = 1;
    const int RopeOrder = -63;

    public BalloonFlight Flight;
    public BalloonCrew Crew;
    public SpriteVisual Face;
    public Sprite ShockedFace, DeflatedFace;

    /// <summary>Air comes out there.</summary>
    public Particles Leak;
    public AudioSource HissSound;

    /// <summary>On its head.</summary>
    public BalloonPan? Pan;

    /// <summary>The higher one that it is tied to.</summary>
    public HotBalloon? Next;

    readonly List<VerletRope> _ropes = [];
    VerletRope? _ropeToNext;

    public bool IsTorn { get; private set; }

    /// <summary>By whoever is near with a flame.</summary>
    [SceneCall]
    public void Burn() => TakeDamage(new FireDamageArgs(0) { Shooter = SController.PlayerFigure });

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
        Flight.HandleContact(contact);
        if (contact.Own != Flight.EnvelopeCollider)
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
        if (_ropeToNext == null || _ropeToNext.Exists() && _ropeToNext.Anchors.TrueForAll(static anchor => anchor.IsActive))
            return;
        _ropeToNext = null;
        Flight.Sink(RopePull);
        Next!.Flight.Sink(-RopePull);
    }

    void TieTo(HotBalloon next)
    {
        SceneObject own = Crew.Object, other = next.Crew.Object, rope = RopeTemplates.CreateSuspendedRope("rope", RopeSlack * Vector2.Distance(own.Position, other.Position), own, other);
        _ropeToNext = rope.Get<VerletRope>()!;
        (_ropeToNext.LineRenderer.Width, _ropeToNext.LineRenderer.Order) = (0.3f, RopeOrder);
        Object.Parent!.Add(rope);
        _ropes.Add(_ropeToNext);
        next._ropes.Add(_ropeToNext);
    }

    void Tear(Vector2 position)
    {
        if (IsTorn)
            return;
        IsTorn = true;
        foreach (VerletRope rope in _ropes)
            if (rope.Exists())
                rope.Cut(0.5f);
        Pan?.FallOff();
        Leak.Emits = true;
        Leak.Object.LocalAngle = Flight.FlyOff(position, Leak.Object);
        HissSound.Play();
        Face.Sprite = ShockedFace;
        this.Wait(ShowDeflated, BalloonFlight.DeflateTime);
        Crew.GrabRim();
    }

    void ShowDeflated()
    {
        Leak.Emits = false;
        Face.Sprite = DeflatedFace;
    }
}
