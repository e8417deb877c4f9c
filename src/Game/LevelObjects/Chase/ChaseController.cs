using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Sends those after the player who follow him along a road, one at a time. He has lost with his life or his car.</summary>
public abstract class ChaseController : BossfightController
{
    /// <summary>Half the height of the view, and how near a pursuer is to be seen in it.</summary>
    const float CamSize = 10.5f, VisibleDistance = 25;

    /// <summary>Metres between two cars that don't touch.</summary>
    const float MinCarDistance = 6;

    /// <summary>Metres: so far below him somebody can only lie in a gorge.</summary>
    const float MaxFallDepth = 15;

    /// <summary>In metres a second: nobody sees him start.</summary>
    const float StartSpeed = 10;

    /// <summary>In metres a second: so much faster than he is they come.</summary>
    const float CatchUpSpeed = 6;

    /// <summary>Between two places of his trail.</summary>
    const float TrailSpacing = 1;

    /// <summary>Metres above all that is seen.</summary>
    const float PreloadHeight = 300;

    /// <summary>In seconds: until the first comes.</summary>
    public float StartDelay = 0.5f;

    /// <summary>In seconds: who is followed and hasn't fired for so long is shown how.</summary>
    public float WeaponHintDelay = 6;

    /// <summary>So far away from him they appear, and are gone.</summary>
    public float SpawnDistance = 24;
    public float FollowPlayerDistance = 8;

    /// <summary>Where his car was, and how it stood.</summary>
    readonly List<TransformData> _trail = [];
    readonly List<BossfightVehicle> _beaten = [];
    float _unarmedTime;

    public CarVehicle PlayerCarVehicle => (CarVehicle)PlayerVehicle;

    /// <summary>Who follows him now.</summary>
    public BossfightVehicle? Pursuer { get; private set; }

    /// <summary>Metres.</summary>
    public float PlayerLead => PlayerPosition.X - Pursuer!.Position.X;

    /// <summary>On which side of him they keep: -1 is behind him. Where the road begins nobody fits in there, and they come from ahead.</summary>
    int PursuerSide => PlayerPosition.X - SpawnDistance < _trail[0].position.X ? 1 : -1;

    /// <summary>Metres on their side of him; less than nothing on the other.</summary>
    float PursuerGap => -PursuerSide * PlayerLead;

    /// <summary>Whoever comes from ahead reckons with his own speed: nothing else would stop him in time.</summary>
    Vector2 PursuerGoal => PlayerPosition + new Vector2(PursuerSide * FollowPlayerDistance, 0) - (PursuerSide > 0 ? Pursuer!.Vehicle.MainRb.Velocity : default);

    SceneObject PlayerBody => PlayerCarVehicle.MainRb.Object;
    Vector2 PlayerPosition => PlayerBody.Position;

    bool IsPursuerVisible => Pursuer.Exists() && MathF.Abs(PlayerLead) < VisibleDistance;

    bool IsPlayerDriving => PlayerCarVehicle.Health > 0 && SController.PlayerFigure?.CurrentVehicle == PlayerCarVehicle;

    protected override void Level_OnLevelReady()
    {
        base.Level_OnLevelReady();
        TransformData start = PlayerBody.GetData(TransformData.Space.Global);
        start.position.X -= SpawnDistance;
        _trail.Add(start);
        PlayerCarVehicle.SetSpeed(new(StartSpeed, 0));
        Run(PreloadPursuers());
        Run(Chase());
        Run(WatchForFailure());
    }

    /// <summary>All who will come.</summary>
    protected abstract IEnumerable<Template> Pursuers { get; }

    /// <summary>From the first pursuer to the last.</summary>
    protected abstract IEnumerator<After> Chase();

    protected override void OnFrame()
    {
        if (PlayerVehicle == null)
            return;
        if (PlayerPosition.X > _trail[^1].position.X + TrailSpacing)
            _trail.Add(PlayerBody.GetData(TransformData.Space.Global));
        CameraFollow camera = CameraFollow.inst!;
        camera.MinCamSize = CamSize;
        if (IsPursuerVisible)
            camera.PointOfInterest = Pursuer!.Position + Vector2.UnitY;
        UpdateWeaponHint();
    }

    /// <summary>Where the player was so far behind, or on the flat ground where the road begins. It comes faster than he drives.</summary>
    protected void SpawnPursuer(Template template, float health = 0, float maxHealth = 0)
    {
        SceneObject pursuer = template.Build();
        (_trail.FindLast(place => place.position.X <= PlayerPosition.X - SpawnDistance) ?? _trail[0]).Apply(pursuer);
        if (PursuerSide > 0)
            pursuer.Position = pursuer.Position with { X = PlayerPosition.X + SpawnDistance };
        Pursuer = Scenes.Active.Add(pursuer).Get<BossfightVehicle>()!;
        Pursuer.Init(health, maxHealth);
        Pursuer.SetSpeed(pursuer.Right * -PursuerSide * (Math.Max(0, -PursuerSide * PlayerCarVehicle.MainRb.Velocity.X) + CatchUpSpeed));
        _beaten.ForEach(beaten => IgnoreCollisions(pursuer, beaten.Object));
        GameSystem.inst.AddEnemy(Pursuer.Driver);
    }

    /// <summary>Whoever has fallen into a gorge comes back as he was, and so does who has overtaken him.</summary>
    void RespawnLostPursuer()
    {
        if (!Pursuer!.IsReady || PursuerGap > -VisibleDistance && PursuerGap < 2 * SpawnDistance && PlayerPosition.Y - Pursuer.Position.Y < MaxFallDepth)
            return;
        BossfightVehicle lost = Pursuer;
        lost.Object.Destroy();
        SpawnPursuer(lost.Object.Template!, lost.Vehicle.Health, lost.Vehicle.StartHealth);
        Pursuer!.Driver.weapons.currentSpawnTemplate = lost.Driver.weapons.currentSpawnTemplate;
        if (lost.IsSafe)
            Pursuer.Disengage();
    }

    /// <summary>Keeps on its side of the player, and gets past him if it is on the other.</summary>
    protected IEnumerator<After> FollowUntil(Func<bool> isOver)
    {
        bool isPassing = false;
        for (; !Pursuer!.IsReady || !isOver(); RespawnLostPursuer())
        {
            Pursuer.SetGoalPosition(PursuerGoal);
            if (isPassing ? PursuerGap > MinCarDistance : PursuerGap < 0)
                IgnoreCollisions(Pursuer, isPassing = !isPassing);
            yield return After.Frame;
        }
    }

    /// <summary>Who is beaten is gone as soon as nobody sees him, or as he comes again. Until then he holds up nobody.</summary>
    protected IEnumerator<After> RemoveWhenOutOfSight(BossfightVehicle beaten)
    {
        _beaten.Add(beaten);
        IgnoreCollisions(beaten);
        yield return After.True(() => MathF.Abs(PlayerPosition.X - beaten.Position.X) >= SpawnDistance || HasRespawned(beaten));
        _beaten.Remove(beaten);
        beaten.Object.Destroy();
    }

    bool HasRespawned(BossfightVehicle beaten) => !beaten.IsBeaten && Pursuer != beaten && Pursuer!.Object.Template == beaten.Object.Template;

    /// <summary>Through the player's car, and through himself: it would tear at him in his seat.</summary>
    void IgnoreCollisions(BossfightVehicle vehicle, bool ignore = true)
    {
        IgnoreCollisions(PlayerVehicle.Object, vehicle.Object, ignore);
        IgnoreCollisions(SPlayer.instance.Object, vehicle.Object, ignore);
    }

    static void IgnoreCollisions(SceneObject vehicle, SceneObject other, bool ignore = true)
    {
        List<Collider> others = other.GetAllInChildren<Collider>(includeInactive: true);
        foreach (Collider own in vehicle.GetAllInChildren<Collider>(includeInactive: true))
            others.ForEach(collider => own.Ignore(collider, ignore));
    }

    /// <summary>Whoever appears for the first time would halt the picture. So one of each is made while the level still loads, high above it.</summary>
    IEnumerator<After> PreloadPursuers()
    {
        List<SceneObject> samples = [.. Pursuers.Select(static template => template.Build())];
        foreach (SceneObject extra in samples)
        {
            extra.Position = new(0, PreloadHeight);
            Scenes.Active.Add(extra);
        }
        yield return After.Frames(3);
        samples.ForEach(static extra => extra.Destroy());
    }

    void UpdateWeaponHint()
    {
        bool isThreatened = Pursuer is { IsBeaten: false, IsSafe: false } && IsPursuerVisible;
        _unarmedTime = isThreatened && SPlayer.instance.weapons.state == SWeaponControllerState.none ? _unarmedTime + Clock.Delta : 0;
        if (GameplayUI.inst.CurrentScreen is VehicleControlScreen_Chase controls)
            (controls.ShouldHighlightWeapon, controls.Pursuer) = (_unarmedTime > WeaponHintDelay, isThreatened ? Pursuer!.Driver.controller.GetLimb("spine2").GetTransform() : null);
    }

    IEnumerator<After> WatchForFailure()
    {
        yield return After.True(() => !IsPlayerDriving);
        GameSystem.inst.ShowFailureScreen(GameFailure.None, useDelay: true);   // if he has died, it is lost already
    }
}
