using Korvo.Audio;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Outfits;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A tin duck in a shooting gallery that falls over when hit. Figures riding it can shoot back.</summary>
public class TinDuck : Vehicle
{
    const float FallenAngle = 82, FallTime = 0.3f, WobbleAngle = 14, WobbleTime = 0.8f, CheerTime = 1.2f;   // degrees and seconds

    static readonly Vector2 DismountVelocity = new(2.5f, 3.5f);   // m/s

    public SceneObject VisualRoot;   // everything visible; pivots at the bottom when the duck falls over
    public SceneObject KnockedOutEye;   // visible while the duck is down
    public Collider TargetCollider;

    readonly List<Collider> _ignoredColliders = [];
    Headgear? _bill;

    public event Action? OnHit;

    public bool IsDown { get; private set; }

    /// <summary>Lets the duck and its rider pass through an obstacle.</summary>
    public void IgnoreCollisionsWith(Component obstacle)
    {
        List<Collider> colliders = obstacle.GetAllInChildren<Collider>();
        colliders.ForEach(collider => TargetCollider.Ignore(collider));
        _ignoredColliders.AddRange(colliders);
    }

    /// <summary>Moves the duck and its rider instantly.</summary>
    public void TeleportTo(Vector2 position)
    {
        MainRb.Object.Position = position;
        if (IsMounted)
            ReseatRider();
    }

    /// <summary>Puts a duck's bill on the rider, and disables the duck's collider so the rider can shoot through the duck.</summary>
    public override void MountStick(SController stick, VehiclePose? pose)
    {
        base.MountStick(stick, pose);
        TargetCollider.Enabled = false;
        stick.physicsController.EnableCollisonWith(_ignoredColliders, false);
        if (_bill.Exists())
            _bill.Object.Destroy();
        _bill = Headgear.PutOn(stick, Assets.Get<Sprite>("Props/duck-stall#bill")!);
    }

    public void RemoveBill() => _bill?.FlyOff();

    public void LookAt(Vector2 position)
    {
        bool isBehind = Object.Mirrored == position.X > MainRb.Object.Position.X;
        if (IsDown || IsMounted || VisualRoot.Flipped == isBehind)
            return;
        VisualRoot.Flipped = isBehind;
        Tween.Complete(VisualRoot);
        VisualRoot.PunchScale(new(-0.3f, 0.1f), 0.3f, vibrato: 4).InRealTime();
    }

    public override void ClearStick()
    {
        RemoveBill();
        Stick?.physicsController.EnableCollisonWith(_ignoredColliders, true);
        base.ClearStick();
        TargetCollider.Enabled = !IsDown;
    }

    public override bool CanInteract(InteractArgs args) => !IsDown && base.CanInteract(args);

    public override InteractableInfo GetInfo() => new() { InteractIcon = Assets.Get<Sprite>("Props/duck-stall#duck")!, InteractText = Game.Localization.Get("Interactable.Message.TinDuck") };

    /// <summary>Celebrates a win with a hop and a quack.</summary>
    public void Cheer()
    {
        StandUp();
        VisualRoot.PunchScale(new(-0.2f, 0.35f), CheerTime, vibrato: 5);
        AudioManager.Instance.PlayAt(LevelParts.GetEffectSound("Duck"), MainRb.Object.Position);
    }

    public void StandUp()
    {
        if (!IsDown)
            return;
        (IsDown, TargetCollider.Enabled, KnockedOutEye.Active) = (false, true, false);
        Tween.Complete(VisualRoot);
        (VisualRoot.LocalAngle, VisualRoot.Flipped) = (0, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ControlScreenTemplate = null;   // the rider has both hands free and keeps the usual controls
        OnTakeDamage += _ => FallOver();
    }

    /// <summary>Lets the player draw a weapon, or dismount by standing up.</summary>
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

    /// <summary>Shows a hit on a duck that can't fall over because its rider is too heavy.</summary>
    public void Wobble()
    {
        Tween.Complete(VisualRoot);
        VisualRoot.PunchAngle(WobbleAngle, WobbleTime, vibrato: 5);
        OnHit?.Invoke();
    }

    void FallOver()
    {
        Tween.Complete(VisualRoot);
        (IsDown, TargetCollider.Enabled, KnockedOutEye.Active) = (true, false, true);
        Tween.Value(VisualRoot, 0, FallenAngle, FallTime, angle => VisualRoot.LocalAngle = angle).With(Ease.OutBack);
        OnHit?.Invoke();
    }

    [Template("Prefabs/LevelObjects/TinDuck")]
    static SceneObject Build()
    {
        var duck = new TinDuck
        {
            MainRb = new() { Kinematic = true }, Damagable = true, StartHealth = 1, MinHealth = 1, BulletHitAudioInfo = LevelParts.GetEffectSound("HitMetal"),
            VisualRoot = new("tin") { LevelParts.CreatePicture("Props/duck-stall#duck", -60) }, TargetCollider = new(Shape.Box(1.4f, 0.8f, new(0, 0.6f))),
            CameraArgs = new() { CamSize = 7 }, KnockedOutEye = new("knocked-out eye", active: false) { LevelParts.CreatePicture("Props/duck-stall#out", -59) },
        };
        duck.VisualRoot.Add(duck.KnockedOutEye);
        VehicleSetup.Configure(duck, "Missile_0", "Missile");
        duck.Poses = [Assets.Get<VehiclePose>("Vehicles/Poses/TinDuck")!];
        return new("TinDuck") { duck, new VehicleMount(), new SceneObject("body") { duck.MainRb, duck.VisualRoot, duck.TargetCollider } };
    }
}
