using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Hud;
using Mirevale.LevelObjects.Loose;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>A glass lift that calls wherever somebody is left, and comes back for whoever gets out. Nobody there has heard anything but its bell: they need a moment. Its origin is the middle of its floor.</summary>
public class Level28Helper : LevelHelper, IAwaited
{
    /// <summary>In metres: of the cabin, from its middle to its door, and up to its ceiling. The door only keeps him in: shots pass it.</summary>
    const float Half = 1.4f, Height = 3.1f, DoorHeight = 1;

    /// <summary>In metres: of a storey, and so far up and down one who belongs to it may be.</summary>
    const float Storey = 4;

    /// <summary>In metres a second, as a mean.</summary>
    const float Speed = 2.2f;

    /// <summary>In game seconds: so long it waits where somebody is left, and where nobody is.</summary>
    const float Patience = 7, Look = 0.7f;

    /// <summary>In game seconds: after the bell they turn round, and a little later they understand. Guests cheer first, and who sleeps is last.</summary>
    const float Turning = 0.35f, Wondering = 1.5f, Cheering = 2, Yawning = 1.8f;

    /// <summary>In metres: so far sees who hasn't heard the bell, and so far they see each other die. Through the ceiling they don't.</summary>
    const float Dreaming = 0.5f, Floor = 3.2f;

    /// <summary>In metres: of his hip over the ground.</summary>
    const float SeatHeight = 0.78f;

    /// <summary>In degrees, over a desk.</summary>
    const float Slump = 32;

    /// <summary>Whoever lies in the door is pushed aside: so many metres from it, in so many game seconds.</summary>
    const float Threshold = 0.22f, Pushing = 0.25f;

    /// <summary>In metres a second, of whoever is startled.</summary>
    const float Hop = 2.2f;

    /// <summary>In game seconds: for so long he lies before he gets up by himself.</summary>
    const double Lying = 0.8;

    /// <summary>In metres a second: whoever is faster hasn't come to lie yet, and so fast he steps out.</summary>
    const float Calm = 0.5f, Pace = 1.5f;

    /// <summary>In metres, over the threshold.</summary>
    const float Step = 0.4f;

    const string Standing = "standing_idle";

    readonly List<SEnemy> _foes = [];
    readonly Dictionary<SEnemy, float> _sight = [];
    readonly List<SceneObject> _landings = [];

    /// <summary>Of the floors, from the top.</summary>
    public float[] Floors = [];

    /// <summary>From the lift to the middle of the picture, and half its height.</summary>
    public Vector2 Offset = new(4.7f, 1.7f);
    public float Size = 4.2f;

    /// <summary>Seen until the bell rings on their floor.</summary>
    public List<SceneObject> Veils = [];

    /// <summary>Of a party, who wait for somebody else. The last of them never notices.</summary>
    public List<SEnemy> Guests = [];
    public SEnemy? Sleeper;

    /// <summary>He rolls about on the chair, and won't leave it even when he is dead.</summary>
    public SEnemy? Rider;
    public Body? Chair;

    public Body Cabin;
    public SceneObject Door;
    public AudioSource Bell, Hum;

    Vector2 _top;
    Routine? _ride;
    double _stoodAt;
    bool _leaves;

    static SController? Figure => SController.Played is { State.Value: SCState.physics or SCState.shoot_mode, condition: SCondition.alive } figure ? figure : null;

    /// <summary>It carries him, or he is on his way back to it.</summary>
    public bool IsAwaited => _ride != null && (IsInside || !FoesAt(FloorOf(Figure!)).Any());

    bool IsOpen { get => !Door.Active; set => Door.Active = !value; }

    /// <summary>The player is off.</summary>
    [SceneCall]
    public void Begin() => _ride ??= Run(Ride());

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.WaitFrames(Seat, 3));

    protected override void OnStarted()
    {
        _top = Object.Position;
        foreach (float floor in Floors)
            _landings.Add(Scenes.Active.Add(new SceneObject("landing", at: new(_top.X + Half + 0.16f, floor + Height / 2), layer: "ground") { new Collider(Shape.Box(0.1f, Height)), Pane() }));
        Scenes.All(_foes);
        foreach (SEnemy foe in _foes)
        {
            _sight[foe] = foe.weapons.attackRadius;
            foe.controller.stickStateController!.EventProcessor!.ViewDistance = Floor;
        }
        Sleeper?.controller.physicsController.SetStabilizationLimbsJoints(Slump, spring: 1000, damper: 0.2f, maxForce: null);
        Lull();
        this.Listen<OnInGameRestartEvent>(_ => StartOver());
    }

    protected override void OnFrame()
    {
        if (Figure is not { } figure || GameSystem.inst.HasEnded)
            return;
        Vector2 place = figure.GetCurrentRootT().Position - Object.Position;
        _leaves &= place is { X: > -Half and < Half + Step, Y: > -0.5f and < Height };
        if (place is not { X: > -Half and < Half - Step, Y: > -0.5f and < Height } && !_leaves)
        {
            if (IsOpen && !IsInside)
                ComeBack(figure);
            return;
        }
        _leaves |= IsOpen && GameplayUI.inst.RagdollControls.StandupButton.IsPressed.Value;
        if (figure.State.Value != SCState.physics)
            return;
        if (_leaves)
        {
            figure.physicsController.LimbsRbAction(static limb => limb.Velocity = limb.Velocity with { X = MathF.Max(limb.Velocity.X, Pace) });
            return;
        }
        bool stands = figure.RagdollState.Value == StickRagdollState.Walk;
        if (stands)
            _stoodAt = Clock.Now;
        if (stands ? figure.animationController.anim.State() != Standing : Clock.Now > _stoodAt + Lying)
            Stand(figure);
    }

    /// <summary>Whoever has nobody left to beat there walks back by himself.</summary>
    void ComeBack(SController figure)
    {
        bool walks = figure.RagdollState.Value == StickRagdollState.Walk;
        if (FoesAt(Object.Position.Y).Any() || figure.physicsController.GetRootVelocity().Length() > Calm && !walks)
            _stoodAt = Clock.Now;
        if (figure.State.Value != SCState.physics || Clock.Now < _stoodAt + Lying || walks && figure.Orientation == SOrientation.left)
            return;
        figure.SetOrientation(SOrientation.left);
        figure.moves.Walk();
    }

    void Seat()
    {
        if (Rider == null || Chair == null)
            return;
        SPController body = Rider.controller.physicsController;
        body.EnableCollisonWith(Chair.Get<Collider>()!, false);
        SceneObject hip = body.GetPhysicsLimb("spine0")!.t;
        Vector2 way = Chair.Object.Position + new Vector2(0, SeatHeight) - hip.Position;
        body.LimbsRbAction(limb => limb.Object.Position += way);
        hip.Add(new HingeJoint { Other = Chair, Anchor = default, OtherAnchor = new(0, SeatHeight) });
        body.SetStabilizationLimbsJoints(angle: 0, spring: 1000, damper: 0.2f, maxForce: null);
        Rider.controller.OnDieEvent += () => body.SetStabilizationLimbsJoints(angle: 0, spring: 0, damper: 0, maxForce: null);
    }

    static void Stand(SController figure)
    {
        figure.SetOrientation(SOrientation.right);
        figure.moves.Walk(Standing, lean: 0);
    }

    void StartOver()
    {
        if (_ride != null)
            Run(LookBack());
        _ride?.Stop();
        _ride = null;
        Object.Position = _top;
        Cabin.MoveTo(_top);   // or it would still take its last step
        Hum.Stop();
        IsOpen = _leaves = false;
        Lull();
    }

    /// <summary>As soon as the camera is free.</summary>
    static IEnumerator<After> LookBack()
    {
        while (!CameraFollow.inst!.ReturnFromCameraState())
            yield return After.Frame;
    }

    /// <summary>Whoever hasn't heard the bell sees nobody.</summary>
    void Lull() => _foes.ForEach(static foe => foe.weapons.attackRadius = Dreaming);

    IEnumerator<After> Ride()
    {
        while (true)
        {
            float goal = Next();
            float start = Object.Position.Y, way = MathF.Abs(goal - start);
            if (way > 0.01f)
            {
                foreach ((SController figure, float push) in InDoor())
                    Run(Push(figure, push));
                yield return After.Seconds(Pushing);
                IsOpen = false;
                OpenLanding(goal);
                Frame(goal, way / Speed);
                Hum.Play();
                for (float t = 0; t < 1;)
                {
                    t = Math.Min(1, t + Clock.Step * Speed / way);
                    Cabin.MoveTo(new(_top.X, float.Lerp(start, goal, t * t * (3 - 2 * t))));
                    yield return After.Step;
                }
                Hum.Stop();
                Bell.Play();
                IsOpen = true;
                Startle(goal);
            }
            (double end, float strength) = (0, 0);
            while (FoesAt(goal).Any() && (IsInside ? strength == 0 || Clock.Now < end : FloorOf(Figure!) == goal))
            {
                if (FoesAt(goal).Sum(static foe => foe.controller.health) is var left && left != strength)
                    (end, strength) = (Clock.Now + Patience, left);    // it doesn't leave in the middle of a fight
                yield return After.Frame;
            }
            yield return After.Seconds(Look);
        }
    }

    /// <summary>Who lies on the threshold, and how far he has to be pushed in or out.</summary>
    IEnumerable<(SController Figure, float Push)> InDoor()
    {
        float door = _top.X + Half;
        foreach (SController figure in _foes.Where(static foe => foe.Exists()).Select(static foe => foe.controller).Append(SController.Played!))
            if (figure.Exists() && figure.physicsController.GetBounds() is var bounds && IsOn(Object.Position.Y, bounds.Center) && bounds.Low.X < door + Threshold && bounds.High.X > door - Threshold)
                yield return (figure, bounds.Center.X < door ? door - Threshold - bounds.High.X : door + Threshold - bounds.Low.X);
    }

    static IEnumerator<After> Push(SController figure, float way)
    {
        int steps = (int)(Pushing / Clock.Step);
        for (int i = 0; i < steps && figure.Exists(); i++)
        {
            figure.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(way / steps, 0));
            yield return After.Step;
        }
    }

    bool IsInside => Figure is not { } figure || MathF.Abs(figure.GetCurrentRootT().Position.X - Object.Position.X) < Half;

    float FloorOf(SController figure) => Floors.MinBy(floor => MathF.Abs(floor + 1 - figure.GetCurrentRootT().Position.Y));

    /// <summary>Where he got out; else on down to whoever is left, and up again when it is at the bottom.</summary>
    float Next()
    {
        float here = Object.Position.Y;
        if (!IsInside)
            return FloorOf(Figure!);
        float[] left = [.. Floors.Where(floor => MathF.Abs(floor - here) > 0.01f && FoesAt(floor).Any())];
        return left.Length == 0 ? here : left.Where(floor => floor < here).DefaultIfEmpty(left.Max()).Max();
    }

    /// <summary>Whoever sinks past it can shoot into the room already.</summary>
    void OpenLanding(float floor)
    {
        for (int i = 0; i < Floors.Length; i++)
            _landings[i].Active = Floors[i] != floor;
    }

    void Frame(float floor, float seconds) =>
        CameraFollow.inst!.SetCameraState(new CameraState { center = new Vector2(_top.X, floor) + Offset, size = Size }, new() { time = seconds });

    void Startle(float floor)
    {
        Veils.FindAll(veil => IsOn(floor, veil.Position)).ForEach(static veil => veil.Active = false);
        foreach (SEnemy foe in FoesAt(floor).Where(foe => foe.weapons.attackRadius == Dreaming))
        {
            float delay = Turning + (foe == Sleeper ? Yawning : 0);
            this.Wait(() => TurnRound(foe), delay);
            this.Wait(() => Understand(foe), delay + (Guests.Contains(foe) ? Cheering : Wondering));
        }
    }

    void TurnRound(SEnemy foe)
    {
        SController figure = foe.controller;
        if (!CanStir(figure))
            return;
        if (foe == Sleeper)
            figure.physicsController.SetStabilizationLimbsJoints(angle: 0, spring: 0, damper: 0, maxForce: null);
        if (figure.Orientation == SOrientation.right && foe != Rider)
            figure.physicsController.AddVelocityToAllLimbs(new(0, Hop));
        figure.SetOrientation(SOrientation.left);
        if (!Guests.Contains(foe))
            return;
        figure.joy.Cheer();
        FX.Particle("Confetti", figure.GetCurrentRootT().Position + Vector2.UnitY, rotation: 90);
    }

    void Understand(SEnemy foe)
    {
        if (foe == Guests.LastOrDefault() || !IsOpen)
            return;
        foe.weapons.attackRadius = _sight[foe];
        if (!Guests.Contains(foe) || !CanStir(foe.controller))
            return;
        foe.controller.moves.Slacken();
        foe.controller.moves.PlayStunt(Standing, 0.2f);
        if (!foe.weapons.currentWeapon.Exists())
            foe.weapons.EquipWeapon(Assets.Get<Template>("Prefabs/Weapons/Gun_0")!);
    }

    static bool CanStir(SController figure) => figure is { condition: SCondition.alive, isStunned: false } && !figure.physicsController.HasFallen;

    IEnumerable<SEnemy> FoesAt(float floor) => GameSystem.inst.Foes.Where(foe => IsOn(floor, foe.controller.GetCurrentRootT().Position));

    static bool IsOn(float floor, Vector2 place) => place.Y - floor is > -0.5f and < Storey - 0.5f;

    static MeshVisual Pane() => new() { Mesh = LevelParts.Rectangle(new(new(-0.05f, -Height / 2), new(0.05f, Height / 2))), Color = Color.Parse("#8FD0FF").Faded(0.6f), Order = -30 };

    /// <summary>On castors: somebody rides to and fro on it. Its origin is the ground.</summary>
    [Template("Prefabs/LevelObjects/OfficeChair")]
    static SceneObject OfficeChair()
    {
        var chair = new MovingPlatform { localWaypoints = [default, new(2, 0)], speed = 1.4f, easeAmount = 1, loop = true, rb = new() { Kinematic = true } };
        return new("OfficeChair") { chair, chair.rb, new StartsOver(), LevelParts.Picture("Props/tower#chair", -42), new Collider(Shape.Box(0.9f, 0.12f, new(0, 0.5f))) { Surface = LevelParts.Footing } };
    }

    [Template("Prefabs/Scripts/Level28Helper")]
    static SceneObject Build()
    {
        var lift = new Level28Helper { Cabin = new() { Kinematic = true }, Bell = LevelParts.Sound("Audio/Level#lift-bell"), Hum = LevelParts.Sound("Audio/Level#winch") };
        lift.Door = new("door", at: new(Half, 0), layer: "projectile") { new Collider(Shape.Box(0.1f, DoorHeight, new(0, DoorHeight / 2))), LevelParts.Picture("Props/tower#door", 91) };
        return new("Lift")
        {
            lift, lift.Cabin, lift.Bell, lift.Hum, lift.Door,
            new Collider(Shape.Box(2 * Half + 0.42f, 0.3f, new(0, -0.15f))) { Surface = LevelParts.Footing },
            new Collider(Shape.Box(2 * Half + 0.2f, 0.2f, new(0, Height + 0.1f))),
            new Collider(Shape.Box(0.2f, Height, new(-Half, Height / 2))),
            new SceneObject("back") { LevelParts.Picture("Props/tower#cabin", -62) },
            new SceneObject("front") { LevelParts.Picture("Props/tower#cabin-front", 90) },
        };
    }
}
