using Korvo.Audio;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A target of a shooting gallery. Whoever hits it knocks it over. Its rider wears a bill, too, but has his hands free to shoot back. Its origin is the end of its rod.</summary>
public class TinDuck : Vehicle
{
    /// <summary>In degrees, and in game seconds.</summary>
    const float FallenAngle = 82, FallTime = 0.3f, ReelAngle = 14, ReelTime = 0.8f, CheerTime = 1.2f;

    /// <summary>In metres a second: so he gets off.</summary>
    static readonly Vector2 DismountVelocity = new(2.5f, 3.5f);

    /// <summary>What is seen of it; it turns around the end of the rod.</summary>
    public SceneObject Tin;

    /// <summary>Its eye when it is down.</summary>
    public SceneObject KnockedOutEye;
    public Collider TargetCollider;

    readonly List<Collider> _foreground = [];
    Headgear? _bill;

    public event Action? OnHit;

    public bool IsDown { get; private set; }

    /// <summary>Neither it nor its rider touches that.</summary>
    public void IgnoreCollisionsWith(Component obstacle)
    {
        List<Collider> parts = obstacle.GetAllInChildren<Collider>();
        parts.ForEach(part => TargetCollider.Ignore(part));
        _foreground.AddRange(parts);
    }

    /// <summary>At once, with whoever sits on it.</summary>
    public void TeleportTo(Vector2 position)
    {
        MainRb.Object.Position = position;
        if (IsMounted)
            ReseatRider();
    }

    /// <summary>His own shots pass through the duck below him.</summary>
    public override void MountStick(SController stick, VehiclePose? pose)
    {
        base.MountStick(stick, pose);
        TargetCollider.Enabled = false;
        stick.physicsController.EnableCollisonWith(_foreground, false);
        if (_bill.Exists())
            _bill.Object.Destroy();
        _bill = Headgear.PutOn(stick, Assets.Get<Sprite>("Props/duck-stall#bill")!);
    }

    /// <summary>Its rider is no duck any more.</summary>
    public void RemoveBill() => _bill?.FlyOff();

    public void LookAt(Vector2 position)
    {
        bool isBehind = Object.Mirrored == position.X > MainRb.Object.Position.X;
        if (IsDown || IsMounted || Tin.Flipped == isBehind)
            return;
        Tin.Flipped = isBehind;
        Tween.Complete(Tin);
        Tin.PunchScale(new(-0.3f, 0.1f), 0.3f, vibrato: 4).InRealTime();
    }

    public override void ClearStick()
    {
        RemoveBill();
        Stick?.physicsController.EnableCollisonWith(_foreground, true);
        base.ClearStick();
        TargetCollider.Enabled = !IsDown;
    }

    public override bool CanInteract(InteractArgs args) => !IsDown && base.CanInteract(args);

    public override InteractableInfo GetInfo() => new() { InteractIcon = Assets.Get<Sprite>("Props/duck-stall#duck")!, InteractText = Game.Localization.Get("Interactable.Message.TinDuck") };

    /// <summary>One of its own has won.</summary>
    public void Cheer()
    {
        StandUp();
        Tin.PunchScale(new(-0.2f, 0.35f), CheerTime, vibrato: 5);
        AudioManager.Instance.PlayAt(LevelParts.EffectSound("Duck"), MainRb.Object.Position);
    }

    public void StandUp()
    {
        if (!IsDown)
            return;
        (IsDown, TargetCollider.Enabled, KnockedOutEye.Active) = (false, true, false);
        Tween.Complete(Tin);
        (Tin.LocalAngle, Tin.Flipped) = (0, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ControlScreenTemplate = null;   // his hands are free
        OnTakeDamage += _ => FallOver();
    }

    /// <summary>The yellow button draws his weapon, and whoever gets up gets off.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Stick is not { IsPlayer: true, IsFree: true } rider || LevelController.instance.CurrentStage.Value != null)
            return;
        if (rider.RagdollState.Value == StickRagdollState.Walk)
            ThrowRider(DismountVelocity with { X = DismountVelocity.X * SUtils.ToInt(rider.Orientation) });
        else if (!Clock.IsPaused && InputSystem.GetKeyDown(InputAction.Shoot))
            rider.Get<SWeaponController>()!.TryEnterShootMode(rider, out _);
    }

    protected override void Repair()
    {
        base.Repair();
        StandUp();
    }

    /// <summary>It is hit, but its rider is too heavy for it to fall.</summary>
    public void Reel()
    {
        Tween.Complete(Tin);
        Tin.PunchAngle(ReelAngle, ReelTime, vibrato: 5);
        OnHit?.Invoke();
    }

    void FallOver()
    {
        Tween.Complete(Tin);
        (IsDown, TargetCollider.Enabled, KnockedOutEye.Active) = (true, false, true);
        Tween.Value(Tin, 0, FallenAngle, FallTime, angle => Tin.LocalAngle = angle).With(Ease.OutBack);
        OnHit?.Invoke();
    }

    [Template("Prefabs/LevelObjects/TinDuck")]
    static SceneObject Build()
    {
        var duck = new TinDuck
        {
            MainRb = new() { Kinematic = true }, Damagable = true, StartHealth = 1, MinHealth = 1, BulletHitAudioInfo = LevelParts.EffectSound("HitMetal"),
            Tin = new("tin") { LevelParts.Picture("Props/duck-stall#duck", -60) }, TargetCollider = new(Shape.Box(1.4f, 0.8f, new(0, 0.6f))),
            CameraArgs = new() { CamSize = 7 }, KnockedOutEye = new("out", active: false) { LevelParts.Picture("Props/duck-stall#out", -59) },
        };
        duck.Tin.Add(duck.KnockedOutEye);
        VehicleSetup.Configure(duck, "Missile_0", "Missile");
        duck.Poses = [Assets.Get<VehiclePose>("Vehicles/Poses/TinDuck")!];
        return new("TinDuck") { duck, new VehicleMount(), new SceneObject("body") { duck.MainRb, duck.Tin, duck.TargetCollider } };
    }
}
