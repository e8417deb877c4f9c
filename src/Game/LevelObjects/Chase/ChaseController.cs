using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Sends pursuers after the player's car, one at a time. The player loses by dying or losing the car.</summary>
public abstract class ChaseController : BossfightController
{
    const float CamSize = 10.5f,   // half the view height, in metres
        VisibleDistance = 25;   // metres
    const float MinCarDistance = 6;   // metres; any closer, two cars may be touching
    const float MaxFallDepth = 15;   // metres below the player; a pursuer any lower has fallen into a gorge
    const float StartSpeed = 10;   // m/s; the level begins with the car already moving
    const float CatchUpSpeed = 6;   // m/s faster than the player
    const float TrailSpacing = 1;   // metres
    const float PreloadHeight = 300;   // metres, far out of sight

    public float StartDelay = 0.5f;   // seconds before the first pursuer appears
    public float WeaponHintDelay = 6;   // seconds the player can be chased without drawing a weapon before a hint appears
    public float SpawnDistance = 24;   // metres from the player at which pursuers appear and disappear
    public float FollowPlayerDistance = 8;

    readonly List<TransformData> _trail = [];   // where the player's car has been
    readonly List<BossfightVehicle> _beatenPursuers = [];
    float _unarmedTime;

    public CarVehicle PlayerCarVehicle => (CarVehicle)PlayerVehicle;

    public BossfightVehicle? Pursuer { get; private set; }

    public float PlayerLead => PlayerPosition.X - Pursuer!.Position.X;   // metres

    /// <summary>The side of the player the pursuer stays on: -1 for behind, 1 for ahead. Pursuers only stay ahead near the start of the road, where there's no room behind.</summary>
    int PursuerSide => PlayerPosition.X - SpawnDistance < _trail[0].position.X ? 1 : -1;

    /// <summary>The distance between pursuer and player in metres, or negative if the pursuer is on the wrong side.</summary>
    float PursuerGap => -PursuerSide * PlayerLead;

    /// <summary>The position the pursuer heads for. A pursuer ahead of the player brakes early, because it couldn't stop in time otherwise.</summary>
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
        PlayerCarVehicle.SetVelocity(new(StartSpeed, 0));
        Run(PreloadPursuers());
        Run(Chase());
        Run(WatchForFailure());
    }

    /// <summary>The templates of all pursuers in this level.</summary>
    protected abstract IEnumerable<Template> TemplatesToPreload { get; }

    /// <summary>Runs the whole chase, from the first pursuer to the last.</summary>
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

    /// <summary>Spawns a pursuer behind the player, or ahead near the start of the road. It starts out faster than the player so it can catch up.</summary>
    protected void SpawnPursuer(Template template, float health = 0, float maxHealth = 0)
    {
        SceneObject pursuer = template.Build();
        (_trail.FindLast(point => point.position.X <= PlayerPosition.X - SpawnDistance) ?? _trail[0]).Apply(pursuer);
        if (PursuerSide > 0)
            pursuer.Position = pursuer.Position with { X = PlayerPosition.X + SpawnDistance };
        Pursuer = Scenes.Active.Add(pursuer).Get<BossfightVehicle>()!;
        Pursuer.Init(health, maxHealth);
        Pursuer.SetVelocity(pursuer.Right * -PursuerSide * (Math.Max(0, -PursuerSide * PlayerCarVehicle.MainRb.Velocity.X) + CatchUpSpeed));
        _beatenPursuers.ForEach(beaten => IgnoreCollisions(pursuer, beaten.Object));
        GameSystem.inst.AddEnemy(Pursuer.Driver);
    }

    /// <summary>Replaces a pursuer that has fallen into a gorge, overtaken the player or dropped too far behind. The replacement keeps the old pursuer's health and weapon.</summary>
    void RespawnLostPursuer()
    {
        if (!Pursuer!.IsReady || PursuerGap > -VisibleDistance && PursuerGap < 2 * SpawnDistance && PlayerPosition.Y - Pursuer.Position.Y < MaxFallDepth)
            return;
        BossfightVehicle lostPursuer = Pursuer;
        lostPursuer.Object.Destroy();
        SpawnPursuer(lostPursuer.Object.Template!, lostPursuer.Vehicle.Health, lostPursuer.Vehicle.StartHealth);
        Pursuer!.Driver.weapons.currentSpawnTemplate = lostPursuer.Driver.weapons.currentSpawnTemplate;
        if (lostPursuer.IsInvulnerable)
            Pursuer.Disengage();
    }

    /// <summary>Makes the pursuer follow the player until <paramref name="isOver"/> returns true. While the pursuer is on the wrong side, it can drive through the player's car.</summary>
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

    /// <summary>Removes a beaten pursuer once it's out of sight or its replacement has spawned. Until then, other vehicles can drive through it.</summary>
    protected IEnumerator<After> RemoveWhenOutOfSight(BossfightVehicle beaten)
    {
        _beatenPursuers.Add(beaten);
        IgnoreCollisions(beaten);
        yield return After.True(() => MathF.Abs(PlayerPosition.X - beaten.Position.X) >= SpawnDistance || HasRespawned(beaten));
        _beatenPursuers.Remove(beaten);
        beaten.Object.Destroy();
    }

    bool HasRespawned(BossfightVehicle beaten) => !beaten.IsBeaten && Pursuer != beaten && Pursuer!.Object.Template == beaten.Object.Template;

    /// <summary>Lets a vehicle pass through the player's car and figure. Otherwise, it would drag the figure out of its seat.</summary>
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

    /// <summary>Creates every kind of pursuer once, out of sight, while the level is loading. Otherwise, the game would stutter when they first appear.</summary>
    IEnumerator<After> PreloadPursuers()
    {
        List<SceneObject> samples = [.. TemplatesToPreload.Select(static template => template.Build())];
        foreach (SceneObject sample in samples)
        {
            sample.Position = new(0, PreloadHeight);
            Scenes.Active.Add(sample);
        }
        yield return After.Frames(3);
        samples.ForEach(static sample => sample.Destroy());
    }

    void UpdateWeaponHint()
    {
        bool isThreatened = Pursuer is { IsBeaten: false, IsInvulnerable: false } && IsPursuerVisible;
        _unarmedTime = isThreatened && SPlayer.instance.weapons.state == SWeaponControllerState.none ? _unarmedTime + Clock.Delta : 0;
        if (GameplayUI.inst.CurrentScreen is VehicleControlScreen_Chase controls)
            (controls.ShouldHighlightWeapon, controls.Pursuer) = (_unarmedTime > WeaponHintDelay, isThreatened ? Pursuer!.Driver.controller.GetLimb("spine2").GetTransform() : null);
    }

    IEnumerator<After> WatchForFailure()
    {
        yield return After.True(() => !IsPlayerDriving);
        GameSystem.inst.ShowFailureScreen(GameFailure.None, useDelay: true);   // no effect if the player has died, which already ends the level
    }
}
