using Korvo.Ropes;
using Mirevale.Equipment.Ropes;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>The envelope of a hot-air balloon. Any damage tears a hole in it and sends it flying. The origin is the balloon's mouth.</summary>
public class HotBalloon : Component, IDamagable, IContactListener
{
    const float RopeLengthFactor = 1.15f,   // relative to the distance between the balloons
        RopePull = 1;   // metres the lower balloon sinks and the higher one rises when the rope breaks
    const int RopeOrder = -63;

    public BalloonFlight Flight;
    public BalloonCrew Crew;
    public SpriteVisual Face;
    public Sprite ShockedFace, DeflatedFace;
    public Particles LeakParticles;   // air escaping from the hole
    public AudioSource HissSound;
    public BalloonPan? Pan;
    public HotBalloon? Next;   // the next higher balloon, tied to this one by a rope

    readonly List<VerletRope> _ropes = [];
    VerletRope? _ropeToNext;

    public bool IsTorn { get; private set; }

    /// <summary>Tears the balloon when it catches fire. The hole appears on the side facing the player.</summary>
    [SceneCall]
    public void Burn() => TakeDamage(new FireDamageArgs(0) { Shooter = SController.PlayerFigure });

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
        args.Shooter?.Get<SWeaponController>()?.StopShooting();   // ends the slow motion, so the player can watch the balloon fly off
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
        SceneObject own = Crew.Object, other = next.Crew.Object, rope = RopeTemplates.CreateSuspendedRope("rope", RopeLengthFactor * Vector2.Distance(own.Position, other.Position), own, other);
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
        LeakParticles.Emits = true;
        LeakParticles.Object.LocalAngle = Flight.FlyOff(position, LeakParticles.Object);
        HissSound.Play();
        Face.Sprite = ShockedFace;
        this.Wait(ShowDeflated, BalloonFlight.DeflateTime);
        Crew.GrabRim();
    }

    void ShowDeflated()
    {
        LeakParticles.Emits = false;
        Face.Sprite = DeflatedFace;
    }
}
