using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Weapons;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Handles the player's weapon. Drawing it almost stops time until the player puts it away.</summary>
[Order(1)]   // after the control screens have read the input
public class SWeaponController : Component
{
    const string WeaponScreenPath = "Prefabs/UI/InGame/ControlScreen_Weapon";

    const float SlowdownTime = 0.7f;   // seconds (real time) until time has almost stopped
    const double MaxTutorialTime = 60;   // seconds (real time), so new players can't get stuck in slow motion
    const float ApproachDistance = 4;   // metres beyond a short-range weapon's reach where time begins to slow down
    const float StepSpeed = 3,   // m/s (real time), when backing away from a wall
        ClearanceBehind = 0.5f;   // metres of free space needed behind the figure
    const float PointerSpeed = 720;   // degrees per second (real time), towards the pointer
    const float ConstantTurnTime = 0.5f,   // seconds (real time) before a held key turns the weapon faster and faster
        MaxTurnFactor = 3;   // times the initial speed

    /// <summary>The time scale while the player waits for a slow shot to hit. Without this, the shot would hang in the air for ten seconds.</summary>
    const float ShotWatchTimeScale = 0.4f;

    const float ShotWatchDelay = 0.6f, MaxShotWatchTime = 2.5f;   // seconds after the last shot (real time)
    const float ShotWatchFadeTime = 0.3f;   // seconds (real time)
    const float MaxLift = 10,   // m/s of upward speed that recoil can add in quick succession
        LiftRecovery = 3;   // m/s²; less than gravity, so no weapon can keep the player in the air for good

    readonly EngineLogger _log = new(nameof(SWeaponController));

    public SController controller;
    public SWeaponIK weaponIK;
    public CarriedWeapon carriedWeapon;

    /// <summary>The initial speed when turning the weapon with keys, in degrees per second (real time). Slow enough for a tap not to skip an enemy.</summary>
    public float rotateSpeed = 60;

    ControlScreen_Weapon _screen;
    SceneObject? _autoAimTarget;
    double _exitTime, _slowdownEndTime, _turnStartTime, _lastShotTime, _lastLiftTime;
    float _usedLift;   // m/s of upward speed that counts towards MaxLift
    float _shotWatchBlend;   // from 0 to 1
    int _turnDirection;

    /// <summary>Ends shoot mode in the next frame.</summary>
    public bool forcedShootStop { get; set; }

    public SWeaponControllerState state { get; private set; }
    public SWeapon? currentWeapon { get; private set; }

    /// <summary>The ammunition that was left when the player last put the weapon away.</summary>
    public WeaponAmmoState? cachedWeaponAmmoState { get; set; }

    static SWeapon? Sample => CurrentTemplate?.Sample.Get<SWeapon>();

    static Template? CurrentTemplate => GameSystem.inst.GetPlayerWeapon(out ProductVariantType variant)?.GetTemplate(variant);

    /// <summary>Returns the ammunition the player's weapon would have if drawn now.</summary>
    public WeaponAmmoState GetAmmoInfo() => cachedWeaponAmmoState ?? Sample?.Ammo ?? default;

    /// <summary>The range of the player's weapon, in metres.</summary>
    public float WeaponRange => Sample?.shotDistance ?? 0;

    /// <summary>Draws the weapon and slows down time. If the figure can't shoot right now, returns false and sets `failReason` to the reason's ID.</summary>
    public bool TryEnterShootMode(SController stick, out string failReason)
    {
        Template? template = CurrentTemplate;
        failReason = !stick.IsFree ? "IsNotFree" : stick.physicsController.isHanging ? "IsGrabbed" : template == null ? "NoWeaponTemplate" : "";
        if (failReason != "")
            return false;
        _log.Info("EnterShootMode");
        (state, controller, forcedShootStop) = (SWeaponControllerState.shoot, stick, false);
        _exitTime = GameSystem.Rules.IsTutorial ? Clock.RealNow + MaxTutorialTime : double.PositiveInfinity;
        currentWeapon = weaponIK.currentWeapon = template!.Create<SWeapon>();
        if (cachedWeaponAmmoState is { } savedAmmo)
            currentWeapon.Ammo = savedAmmo;
        stick.EnterShootMode();
        weaponIK.EnterShootMode(carriedWeapon.WeaponObject);
        carriedWeapon.ShowWeapon(false);
        currentWeapon.OnStickmanEquip();
        StartSlowmotion();
        if (!stick.IsMountedOnVehicle)
            Scenes.Active.Add(new SceneObject("shadows") { new FlightAfterimages { controller = stick } });
        ShowScreen();
        EventManager.instance.TriggerEvent(new TutorialEvent("EnterShootMode"));
        return true;
    }

    /// <summary>Aims at the target and tracks it until the player takes aim or time has almost stopped.</summary>
    public void AimAt(SceneObject target)
    {
        (_autoAimTarget, _slowdownEndTime) = (target, Clock.RealNow + SlowdownTime);
        AimAt(target.Position);
    }

    /// <summary>Aims at a point, and ignores the pointer until the player moves it.</summary>
    public void AimAt(Vector2 position)
    {
        _screen.ReleasePointer();
        weaponIK.AimAt(position, maxTurn: 360);
    }

    /// <summary>Puts the weapon away and ends the slow motion. Does nothing outside shoot mode.</summary>
    public void EndShootMode()
    {
        if (state == SWeaponControllerState.none)
            return;
        _log.Info("EndShootMode");
        state = SWeaponControllerState.none;
        cachedWeaponAmmoState = currentWeapon!.Ammo;
        carriedWeapon.Holster(currentWeapon);
        currentWeapon.RemoveWeapon();
        currentWeapon = weaponIK.currentWeapon = null;
        controller.ExitShootMode();
        GameplayUI.inst.PopControlScreen(_screen, destroy: true);
    }

    public void StopShooting() => forcedShootStop = true;

    /// <summary>Cancels the part of a shot's recoil that would lift the player too far. Must be called after every shot with recoil.</summary>
    /// <param name="lift">The upward speed the shot has added, in m/s. Negative if it has pushed the player down.</param>
    public void LimitLift(float lift)
    {
        if (Physics.Gravity.Y == 0)
            return;   // without gravity, players steer with recoil
        float used = Math.Max(0, _usedLift - LiftRecovery * (float)(Clock.Now - _lastLiftTime)) + Math.Max(0, lift);
        (_usedLift, _lastLiftTime) = (Math.Min(used, MaxLift), Clock.Now);
        controller.physicsController.AddVelocityToAllLimbs(new(0, _usedLift - used));
    }

    /// <summary>Puts the weapon away when the level is won or lost, and lets recoil lift the player again after a return to the checkpoint.</summary>
    protected override void OnStarted()
    {
        this.Listen<OnInGameRestartEvent>(_ => _usedLift = 0);
        if (GameSystem.inst.Exists())
            this.Observe(GameSystem.inst.StateProperty, (_, _) => EndShootMode());
    }

    protected override void OnFrame()
    {
        if (state == SWeaponControllerState.none || Clock.IsPaused)
            return;
        if (forcedShootStop || Clock.RealNow > _exitTime)
        {
            EndShootMode();
            return;
        }
        bool isAimed = Aim();
        weaponIK.UpdateWeaponIK();
        weaponIK.UpdateWeaponPosition();
        StepBack();
        if (!_screen.ShouldFire(isAimed) || !currentWeapon!.Shoot())   // Shoot() can win the level, which ends shoot mode
            return;
        _lastShotTime = Clock.UnpausedNow;
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }

    protected override void OnLateFrame()
    {
        if (state != SWeaponControllerState.shoot)
            return;
        weaponIK.UpdateWeaponPosition();
        CameraFollow camera = CameraFollow.inst!;
        Vector2 figure = controller.GetCurrentRootT().Position;
        bool isTargetInView = _screen.Target is { } target && camera.IsWellInView(figure) && camera.IsWellInView(figure with { X = target.X });   // the camera only moves sideways to show the target
        if (isTargetInView && !controller.IsMountedOnVehicle)
            camera.ShouldHoldStill = SlowmotionManager.instance.state == SlowmotionState.duration;
        else
            camera.AimDirection = currentWeapon!.shootPoint.Right;
    }

    /// <summary>Turns the weapon. Returns false while it's still turning towards the pointer.</summary>
    bool Aim()
    {
        if (_turnDirection != _screen.RotateWeaponDirection)
            (_turnDirection, _turnStartTime) = (_screen.RotateWeaponDirection, Clock.UnpausedNow);
        if (_screen.Target != null || _screen.RotateWeaponDirection != 0 || Clock.RealNow > _slowdownEndTime)
            _autoAimTarget = null;
        if (_autoAimTarget.Exists())
            return weaponIK.AimAt(_autoAimTarget.Position, maxTurn: 360);
        if (_screen.Target is { } target)
            return weaponIK.AimAt(target, PointerSpeed * Clock.RealDelta);
        weaponIK.RotateAim(-_turnDirection * rotateSpeed * Math.Clamp((float)(Clock.UnpausedNow - _turnStartTime) / ConstantTurnTime, 1, MaxTurnFactor) * Clock.RealDelta);
        return true;
    }

    /// <summary>Moves a standing figure away from a wall its weapon would get stuck in.</summary>
    void StepBack()
    {
        float overlap = currentWeapon!.WallOverlap, maxStep = StepSpeed * Clock.RealDelta;
        if (overlap == 0 || controller.RagdollState.Value != StickRagdollState.Walk
            || Physics.Raycast(weaponIK.armsIKRoot.Position, new(MathF.Sign(overlap), 0), ClearanceBehind, Layers.CreateSet("ground"), out _))
            return;
        controller.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(Math.Clamp(overlap, -maxStep, maxStep), 0));
    }

    void StartSlowmotion()
    {
        if (controller.RagdollState.Value == StickRagdollState.Walk || controller.physicsController.isGrounded)
            CameraFollow.inst!.StopTempFollowOnly();   // otherwise, the target would move away from under the pointer
        else
            CameraFollow.inst!.StopTempFollow();
        SlowmotionManager.instance.StopSlowmotion();
        SlowmotionManager.instance.CreateSlowmotion(new()
        {
            GetTimeScale = GetTimeScale,
            transitionInDuration = SlowdownTime,
            transitionOutDuration = 1,
            targetFisheyeValue = -0.12f,
            targetGrayscaleValue = 0.2f,
            targetVignetteValue = 0.3f,
            targetChromaticAberrationValue = 0.15f,
            targetShadeValue = 0.3f,
            cameraIgnoresSlowmotion = true,
            eventController = () => state == SWeaponControllerState.none,
        });
    }

    /// <summary>Returns the time scale for shoot mode. It rises while a slow shot is in the air, and while a short-range weapon has no target nearby.</summary>
    float GetTimeScale()
    {
        float minTimeScale = GameSystem.Rules.IsTutorial ? 0.02f : GameSystem.inst.CurrentLevelInfo.modificators.AimingPace;
        bool isWatchingShot = currentWeapon is { HasShotInFlight: true } && Clock.UnpausedNow - _lastShotTime is > ShotWatchDelay and < MaxShotWatchTime;
        _shotWatchBlend = Math.Clamp(_shotWatchBlend + (isWatchingShot ? 1 : -1) * Clock.RealDelta / ShotWatchFadeTime, 0, 1);
        minTimeScale = float.Lerp(minTimeScale, Math.Max(minTimeScale, ShotWatchTimeScale), _shotWatchBlend);
        if (currentWeapon is not { IsShortRange: true, shotDistance: var reach } weapon)
            return minTimeScale;
        Vector2 position = controller.GetCurrentRootT().Position;
        float distance = Physics.OverlapCircle(position, reach + ApproachDistance, weapon.raycastMask).Where(static collider => collider.GetInParents<IDamagable>() != null)
            .Select(collider => Vector2.Distance(position, Vector2.Clamp(position, collider.Bounds.Low, collider.Bounds.High))).DefaultIfEmpty(float.PositiveInfinity).Min();
        return float.Lerp(minTimeScale, Clock.BaseScale, Math.Clamp((distance - reach) / ApproachDistance, 0, 1));
    }

    void ShowScreen()
    {
        _screen = GameplayUI.inst.InstantiateControlScreen<ControlScreen_Weapon>(Assets.Get<Template>(WeaponScreenPath)!);
        _screen.Init();
        _screen.OnExitButtonClick += StopShooting;
        GameplayUI.inst.PushControlScreen(_screen);
    }
}
