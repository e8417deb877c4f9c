using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Weapons;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>The player's weapon. He draws it in flight: then time nearly stops until he has aimed and fired. Each frame it comes after the control screens, which have read the input.</summary>
[Order(1)]
public class SWeaponController : Component
{
    const string WeaponScreenPath = "Prefabs/UI/InGame/ControlScreen_Weapon";

    /// <summary>In real seconds, until time nearly stands still.</summary>
    const float SlowdownTime = 0.7f;

    /// <summary>In real seconds. Who is still learning can't get lost in it.</summary>
    const double MaxTutorialTime = 60;

    /// <summary>In metres: whoever reaches less far has to get there first. Time only begins to slow down so far from what he can hurt.</summary>
    const float ShortRange = 7, ApproachDistance = 4;

    /// <summary>In metres a real second, and so many metres behind him must be free.</summary>
    const float StepSpeed = 3, ClearanceBehind = 0.5f;

    /// <summary>Towards the pointer, in degrees a real second.</summary>
    const float PointerSpeed = 720;

    /// <summary>A key that is held for longer than so many real seconds turns it faster and faster, up to so many times as fast: a foe behind him isn't far, and one before him not missed.</summary>
    const float ConstantTurnTime = 0.5f, MaxTurnFactor = 3;

    /// <summary>Times normal speed, while the player waits for a slow shot to hit: it would hang in the air for ten seconds.</summary>
    const float ShotWatchTimeScale = 0.4f;

    const float ShotWatchDelay = 0.6f, MaxShotWatchTime = 2.5f;   // seconds after the last shot, real time
    const float ShotWatchFadeTime = 0.3f;   // seconds, real time

    readonly EngineLogger _log = new(nameof(SWeaponController));

    public SController controller;
    public SWeaponIK weaponIK;
    public CarriedWeapon carriedWeapon;

    /// <summary>By the keys, in degrees a real second, at first: a tap turns it by less than a foe is high.</summary>
    public float rotateSpeed = 60;

    ControlScreen_Weapon _screen;
    SceneObject? _autoAimTarget;
    double _exitTime, _slowdownEndTime, _turnStartTime, _lastShotTime;
    float _shotWatchBlend;   // 0 to 1
    int _turnDirection;

    /// <summary>Asks for the end of the shoot mode.</summary>
    public bool forcedShootStop { get; set; }

    public SWeaponControllerState state { get; private set; }
    public SWeapon? currentWeapon { get; private set; }

    /// <summary>What was left when he last put it away.</summary>
    public WeaponAmmoState? cachedWeaponAmmoState { get; set; }

    static SWeapon? Sample => CurrentTemplate?.Sample.Get<SWeapon>();

    static Template? CurrentTemplate => GameSystem.inst.GetPlayerWeapon(out ProductVariantType variant)?.GetTemplate(variant);

    /// <summary>What he could shoot if he drew it now.</summary>
    public WeaponAmmoState GetAmmoInfo() => cachedWeaponAmmoState ?? Sample?.Ammo ?? default;

    /// <summary>And how far, in metres.</summary>
    public float Reach => Sample?.shotDistance ?? 0;

    /// <summary>The reason is for whoever asked; it is empty if all went well.</summary>
    public bool TryEnterShootMode(SController stick, out string failReason)
    {
        Template? template = CurrentTemplate;
        failReason = !stick.IsFree ? "IsNotFree" : stick.physicsController.isHanging ? "IsGrabbed" : template == null ? "NoWeaponTemplate" : "";
        if (failReason != "")
            return false;
        _log.Info("EnterShootMode");
        (state, controller, forcedShootStop) = (SWeaponControllerState.shoot, stick, false);
        _exitTime = GameSystem.Rules.Teaches ? Clock.RealNow + MaxTutorialTime : double.PositiveInfinity;
        currentWeapon = weaponIK.currentWeapon = template!.Create<SWeapon>();
        if (cachedWeaponAmmoState is { } left)
            currentWeapon.Ammo = left;
        stick.EnterShootMode();
        weaponIK.EnterShootMode(carriedWeapon.WeaponObject);
        carriedWeapon.ShowWeapon(false);
        currentWeapon.OnStickmanEquip();
        StartSlowmotion();
        Scenes.Active.Add(new SceneObject("shadows") { new FlightShadows { controller = stick } });
        ShowScreen();
        EventManager.instance.TriggerEvent(new TutorialEvent("EnterShootMode"));
        return true;
    }

    /// <summary>Aims at the quarry, and follows it until the player aims or time nearly stands still.</summary>
    public void AimAt(SceneObject target)
    {
        (_autoAimTarget, _slowdownEndTime) = (target, Clock.RealNow + SlowdownTime);
        AimAt(target.Position);
    }

    /// <summary>Aims there, wherever the pointer rests.</summary>
    public void AimAt(Vector2 position)
    {
        _screen.ReleasePointer();
        weaponIK.AimAt(position, maxTurn: 360);
    }

    /// <summary>Outside the shoot mode it does nothing.</summary>
    public void EndShootMode()
    {
        if (state == SWeaponControllerState.none)
            return;
        _log.Info("EndShootMode");
        state = SWeaponControllerState.none;
        cachedWeaponAmmoState = currentWeapon!.Ammo;
        carriedWeapon.TakeBack(currentWeapon);
        currentWeapon.RemoveWeapon();
        currentWeapon = weaponIK.currentWeapon = null;
        controller.ExitShootMode();
        GameplayUI.inst.PopControlScreen(_screen, destroy: true);
    }

    public void StopShooting() => forcedShootStop = true;

    /// <summary>Whoever wins or loses puts it away.</summary>
    protected override void OnStarted()
    {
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
        if (!_screen.ShouldFire(isAimed) || !currentWeapon!.Shoot())    // which may win the level, and end the shoot mode
            return;
        _lastShotTime = Clock.RealNow;
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }

    protected override void OnLateFrame()
    {
        if (state != SWeaponControllerState.shoot)
            return;
        weaponIK.UpdateWeaponPosition();
        CameraFollow camera = CameraFollow.inst!;
        Vector2 figure = controller.GetCurrentRootT().Position;
        bool isTargetInView = _screen.Target is { } target && camera.IsWellInView(figure) && camera.IsWellInView(figure with { X = target.X });   // it turns to the sides only
        if (isTargetInView && !controller.IsMountedOnVehicle)
            camera.ShouldHoldStill = SlowmotionManager.instance.state == SlowmotionState.duration;
        else
            camera.AimDirection = currentWeapon!.shootPoint.Right;
    }

    /// <summary>False while the weapon is on its way to where he points.</summary>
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

    /// <summary>Who stands before a wall makes room for his weapon, or it would stick in there.</summary>
    void StepBack()
    {
        float overlap = currentWeapon!.WallOverlap, maxStep = StepSpeed * Clock.RealDelta;
        if (overlap == 0 || controller.RagdollState.Value != StickRagdollState.Walk
            || Physics.Raycast(weaponIK.armsIKRoot.Position, new(MathF.Sign(overlap), 0), ClearanceBehind, Layers.Set("ground"), out _))
            return;
        controller.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(Math.Clamp(overlap, -maxStep, maxStep), 0));
    }

    void StartSlowmotion()
    {
        if (controller.RagdollState.Value == StickRagdollState.Walk || controller.physicsController.isGrounded)
            CameraFollow.inst!.StopTempFollowOnly();   // or what he points at would slide away from under the mouse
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

    /// <summary>Of time while he aims.</summary>
    float GetTimeScale()
    {
        float slowest = GameSystem.Rules.Teaches ? 0.02f : GameSystem.inst.CurrentLevelInfo.modificators.AimingPace;
        bool isWatchingShot = currentWeapon is { HasShotInFlight: true } && Clock.RealNow - _lastShotTime is > ShotWatchDelay and < MaxShotWatchTime;
        _shotWatchBlend = Math.Clamp(_shotWatchBlend + (isWatchingShot ? 1 : -1) * Clock.RealDelta / ShotWatchFadeTime, 0, 1);
        slowest = float.Lerp(slowest, Math.Max(slowest, ShotWatchTimeScale), _shotWatchBlend);
        if (currentWeapon is not { shotDistance: < ShortRange and var reach } weapon)
            return slowest;
        Vector2 position = controller.GetCurrentRootT().Position;
        float distance = Physics.OverlapCircle(position, reach + ApproachDistance, weapon.raycastMask).Where(static thing => thing.GetInParents<IDamagable>() != null)
            .Select(thing => Vector2.Distance(position, Vector2.Clamp(position, thing.Bounds.Low, thing.Bounds.High))).DefaultIfEmpty(float.PositiveInfinity).Min();
        return float.Lerp(slowest, Clock.BaseScale, Math.Clamp((distance - reach) / ApproachDistance, 0, 1));
    }

    void ShowScreen()
    {
        _screen = GameplayUI.inst.InstantiateControlScreen<ControlScreen_Weapon>(Assets.Get<Template>(WeaponScreenPath)!);
        _screen.Init();
        _screen.OnExitButtonClick += StopShooting;
        GameplayUI.inst.PushControlScreen(_screen);
    }
}
