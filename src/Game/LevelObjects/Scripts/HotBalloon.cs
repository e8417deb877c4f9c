using Korvo.Ropes;
using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Ropes;
using Mirevale.Equipment.Weapons.Projectiles;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>
/// Carries crooks and their loot, until there is a hole in it: then it hisses off, away from the hole, with the crew hanging on to its basket, and tears each balloon that it meets.
/// Its origin is its mouth.
/// </summary>
public class HotBalloon : Component, IDamagable, IContactListener
{
    const float Radius = 1.8f;

    /// <summary>Of the basket: from the mouth down to its floor, from there up to its rim, and from its middle to its sides.</summary>
    const float Rigging = 2.38f, RimHeight = 0.86f, RimSide = 1;

    /// <summary>In game seconds: for so long air comes out, and the crew holds on to what is left.</summary>
    const float BlowTime = 2.6f, ClingTime = 1.4f;

    /// <summary>In metres a second at first; and by so many degrees it reels at last, so many times a second.</summary>
    const float Speed = 14, Reel = 150, ReelRate = 0.9f;

    /// <summary>In degrees: hot air rises, the more steeply the lower its hole.</summary>
    const float Climb = 50, ClimbChange = 25;

    /// <summary>Of what is left of it.</summary>
    const float Shrivelled = 0.3f;

    /// <summary>In metres: who is nearer to his basket's floor can still hold on to it, and who is farther away than this has fallen out, wherever he lies.</summary>
    const float ArmsReach = 2.2f, Overboard = 5;

    /// <summary>Metres for each snowball, and metres a second.</summary>
    const float SnowWeight = 0.4f, SinkSpeed = 1.5f;

    /// <summary>The share of a blow that hurts: whoever gets in its way is only thrown about.</summary>
    const float Softness = 0.1f;

    /// <summary>Above its mouth.</summary>
    const float Top = 4.2f;

    /// <summary>In the level: higher nobody would see it.</summary>
    const float Ceiling = 6;

    /// <summary>So much longer than the way is the rope to the next one.</summary>
    const float Slack = 1.15f;
    const int RopeOrder = -63;

    static readonly Vector2 Middle = new(0, 2.44f);

    /// <summary>Who holds on to the basket when it flies off.</summary>
    public List<SEnemy> Crew = [];
    public Body Silk, Basket;
    public Collider Hull;
    public SceneObject Look, Smug, Shocked, Leak;
    public Particles Air;
    public AudioSource Hiss;

    /// <summary>The one that it is tied to.</summary>
    public HotBalloon? Next;

    /// <summary>Sits on its top.</summary>
    public SceneObject? Rider;

    readonly List<VerletRope> _ropes = [];
    Vector2 _home, _basketHome;

    /// <summary>Where the hole is, and which way it flew off first, in degrees.</summary>
    float _hole, _way;

    /// <summary>In metres: so far the snow on it draws it down, and has done so.</summary>
    float _snow, _sunk;

    /// <summary>In game seconds, since it was torn.</summary>
    float? _blown;

    public bool IsTorn => _blown != null;

    /// <summary>By whoever is near with a flame.</summary>
    [SceneCall]
    public void Burn() => Tear(SController.Played?.GetCurrentRootT().Position ?? default);

    public void TakeDamage(DamageArgs args) => Tear(args switch
    {
        BulletDamageArgs bullet => bullet.point,
        ExplosionDamageArgs blast => blast.explosionPoint,
        CutDamageArgs { c.Points: [var cut, ..] } => cut.Position,
        _ => SController.Played?.GetCurrentRootT().Position ?? default,
    });

    public void ContactBegan(Contact contact)
    {
        Weigh(contact);
        bool isTorn = contact.OtherBody is { } other && (other.Get<HotBalloon>() ?? other.Get<HingeJoint>()?.Other?.Get<HotBalloon>()) is { IsTorn: true };
        if (isTorn || contact.Other.Above<CircularSaw>() != null)
            Tear(contact.Points[0].Position);
    }

    protected override void OnStarted()
    {
        (_home, _basketHome) = (Object.Position, Basket.Object.Position);
        Rider?.SetParent(Object);
        if (Next != null)
            TieTo(Next);
    }

    protected override void OnFixedStep()
    {
        if (_blown is not { } before)
        {
            Hover();
            return;
        }
        _blown += Clock.Step;
        Rider?.LocalPosition = new(0, Top * Look.Scale.Y);
        if (_blown < BlowTime)
            Fly(before / BlowTime);
        else if (before < BlowTime)
            Hang();
        if (before < BlowTime + ClingTime && _blown >= BlowTime + ClingTime)
            Drop();
    }

    /// <summary>What sticks to it makes it sink.</summary>
    void Weigh(Contact contact)
    {
        if (contact.Other.Above<LauncherProjectile_Snowball>() != null)
            _snow += SnowWeight;
    }

    void Hover()
    {
        foreach (SEnemy man in Crew)
            if (man.Exists() && Vector2.Distance(man.controller.GetCurrentRootT().Position, Basket.Object.Position) > Overboard)
                Kill(man.controller);
        double time = Clock.Now + _home.X;
        _sunk = Math.Min(_snow, _sunk + SinkSpeed * Clock.Step);
        var sway = new Vector2(0.3f * (float)Math.Sin(0.7 * time), 0.22f * (float)Math.Sin(1.1 * time) - _sunk);
        Silk.MoveTo(_home + sway);
        Basket.MoveTo(_basketHome + sway);
    }

    void TieTo(HotBalloon next)
    {
        SceneObject own = Basket.Object, other = next.Basket.Object, tie = RopeTemplates.Between("rope", Slack * Vector2.Distance(own.Position, other.Position), own, other);
        VerletRope rope = tie.Get<VerletRope>()!;
        (rope.LineRenderer.Width, rope.LineRenderer.Order) = (0.3f, RopeOrder);
        Object.Parent!.Add(tie);
        _ropes.Add(rope);
        next._ropes.Add(rope);
    }

    void Tear(Vector2 at)
    {
        if (IsTorn)
            return;
        _blown = 0;
        _hole = Geometry.AngleOf(Object.ToLocal(at) - Middle);
        Vector2 hole = Geometry.Direction(_hole);
        float rise = Climb - ClimbChange * hole.Y;
        _way = hole.X < 0 ? rise : 180 - rise;
        Silk.Kinematic = Basket.Kinematic = false;
        (Smug.Active, Shocked.Active, Air.Emits) = (false, true, true);
        (Leak.LocalPosition, Leak.LocalAngle) = (Middle + Radius * Geometry.Direction(_hole), _hole);
        Look.TweenScale(new(Shrivelled), BlowTime).With(Ease.InQuad);
        Hiss.Play();
        foreach (VerletRope rope in _ropes)
            if (rope.Exists())
                rope.Cut(0.5f);
        _ropes.Clear();
        FX.Particle("Leaves", Basket.Object.ToWorld(new(0, RimHeight)), 0);
        foreach (SEnemy man in Crew)
            if (man.Exists() && man.controller.condition == SCondition.alive && Vector2.Distance(man.controller.GetCurrentRootT().Position, Basket.Object.Position) < ArmsReach)
                Cling(man.controller, Crew.IndexOf(man) % 2 == 0 ? -1 : 1);
    }

    void Cling(SController man, int side)
    {
        man.isHeld = man.life.isSafe = true;
        foreach (GrabLimb hand in man.physicsController.grabLimbs)
        {
            Vector2 rim = Basket.Object.ToWorld(new(side * RimSide, RimHeight));
            man.physicsController.Stretch(hand, rim);
            man.physicsController.TryGrab(hand, Basket.Object, rim);
        }
    }

    /// <summary>At first straight on, then ever more wildly.</summary>
    void Fly(float share)
    {
        float way = _way + Reel * share * MathF.Sin(_blown!.Value * ReelRate * MathF.Tau);
        if (Object.Position.Y > Ceiling)
            way = -Math.Abs(Geometry.Turn(way));
        Silk.Velocity = Vector2.Lerp(Silk.Velocity, Geometry.Direction(way) * Speed * (1 - 0.5f * share), 0.2f);
        Silk.Spin = 8 * float.DegreesToRadians(Geometry.Turn(way + 180 - _hole - Object.Angle));
    }

    void Hang()
    {
        Air.Emits = false;
        Hull.Shape = Shape.Circle(Shrivelled * Radius, Shrivelled * Middle);
    }

    void Drop()
    {
        foreach (SEnemy man in Crew)
            if (man.Exists())
                Kill(man.controller);
    }

    static void Kill(SController man)
    {
        if (man.condition != SCondition.alive)
            return;
        man.Ungrab();
        man.life.isSafe = false;
        man.GetCurrentRootT().Above<IDamagable>()?.TakeDamage(new BaseDamageArgs { damage = man.health });
    }

    /// <summary>What its basket is made of: shots go through to whoever of the crew still lives.</summary>
    class Wicker : Component, IDamagable, IContactListener
    {
        public HotBalloon Balloon;

        public void ContactBegan(Contact contact) => Balloon.Weigh(contact);

        public void TakeDamage(DamageArgs args)
        {
            if (args is not ExplosionDamageArgs && Balloon.Crew.Find(static man => man.Exists() && man.controller.condition == SCondition.alive) is { } man)
                man.controller.GetCurrentRootT().Above<IDamagable>()?.TakeDamage(args);
        }
    }

    [Template("Prefabs/LevelObjects/RedBalloon")]
    static SceneObject Red() => Build("red");

    [Template("Prefabs/LevelObjects/YellowBalloon")]
    static SceneObject Yellow() => Build("yellow");

    [Template("Prefabs/LevelObjects/PurpleBalloon")]
    static SceneObject Purple() => Build("purple");

    /// <summary>Its origin is the middle of the basket's floor.</summary>
    static SceneObject Build(string color)
    {
        const int behind = -62, before = 80;
        var balloon = new HotBalloon
        {
            Silk = new() { Kinematic = true, Mass = 20, Drag = 0.5f }, Basket = new() { Kinematic = true, Mass = 25, SpinDrag = 1 },
            Hull = new(Shape.Circle(Radius, Middle)) { Surface = new(0.2f, Bounce: 0.6f, BounceMix: Mix.Maximum) },
            Smug = new("smug") { Picture("Props/balloons#smug", behind + 1) }, Shocked = new("shocked", active: false) { Picture("Props/balloons#shocked", behind + 1) },
            Air = ParticleParts.Puffs(0, ParticleSource.Cone(12), new(0.3f, 0.7f), "#FFF4DE", "#E8D5CC", "#FFFFFF"),
            Hiss = Sound("Audio/Level#balloon"),
        };
        var flammable = new FlammableComponent();
        flammable.OnFireStart.Add(balloon.Burn);
        (balloon.Air.Loops, balloon.Air.Emits, balloon.Air.Rate, balloon.Air.Speed) = (true, false, 40, new(6, 12));
        balloon.Leak = new("leak") { balloon.Air };
        balloon.Look = new("look") { Picture("Props/balloons#" + color, behind), balloon.Smug, balloon.Shocked, balloon.Leak };
        return new("HotBalloon")
        {
            new SceneObject("silk", at: new(0, Rigging)) { balloon, flammable, new CollisionImpulseMod { Modifier = Softness }, balloon.Silk, balloon.Hull, balloon.Hiss, balloon.Look },
            new SceneObject("basket")
            {
                balloon.Basket, new Wicker { Balloon = balloon }, new CollisionImpulseMod { Modifier = Softness }, new HingeJoint { Other = balloon.Silk, Anchor = new(0, Rigging), OtherAnchor = default },
                new SceneObject("rigging") { Picture("Props/balloons#rigging", behind - 1) },
                new SceneObject("loot", at: new(0.1f, 0)) { Picture("Props/balloons#loot", behind) },
                new SceneObject("front") { Picture("Props/balloons#basket", before) },
                new Collider(Shape.Box(2, 0.2f, new(0, -0.1f))) { Surface = Footing },
                new Collider(Shape.Box(0.14f, RimHeight, new(-RimSide, RimHeight / 2))), new Collider(Shape.Box(0.14f, RimHeight, new(RimSide, RimHeight / 2))),
            },
        };
    }
}
