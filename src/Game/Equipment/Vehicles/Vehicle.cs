using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Core.DebugDrawing;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects.Interaction;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Something a figure can ride. Derived classes define how it moves.</summary>
public abstract partial class Vehicle : Component, IBounds, IInteractable, IMount
{
    const float CrashSoundCooldown = 0.5f;   // seconds

    /// <summary>The chassis, which the rider, the camera and the sounds follow.</summary>
    public Body MainRb;

    /// <summary>The on-screen controls for riding the vehicle.</summary>
    public Template? ControlScreenTemplate;
    public CameraFollowArgs CameraArgs = new();

    /// <summary>Reports crashes. Without it, crashes make no sound and raise no dust.</summary>
    public RbCollisionNotifier? CollisionNotifier;
    public float MinCollisionImpact;   // N·s; weaker impacts make no sound and raise no dust
    public AudioInfoSO? CollisionAudioInfo;

    protected EngineLogger Log { get; private set; }
    protected List<Collider> AllColliders { get; } = [];
    protected List<SpriteVisual> AllRenderers { get; } = [];

    /// <summary>Whether the level starts as soon as the player is seated, without waiting for the start button.</summary>
    public virtual bool StartsImmediately => false;
    public VehicleInfo Info { get; private set; }

    public virtual float Reach => 3;   // metres from which a figure can get on
    Box IInteractable.InteractableBounds => GetBounds();
    SceneObject? IInteractable.InteractableObject => this.Exists() ? Object : null;

    public void Setup(VehicleInfo info) => Info = info;

    public void SetKinematic(bool kinematic) => MainRb.Kinematic = MainRb.FreezeTurn = kinematic;   // FreezeTurn stops the driver from rotating the vehicle

    /// <summary>Keeps the vehicle in place, but lets it bob up and down.</summary>
    public void LockAxis() => MainRb.FreezeX = true;
    public void UnlockAxis() => MainRb.FreezeX = false;

    /// <summary>Returns whether the figure can get on: it must be alive and not already riding, and the vehicle must be empty, intact and enabled.</summary>
    public virtual bool CanInteract(InteractArgs args) => Enabled && !_isMounting && args.Actor is SController stick && CanMount(stick);

    public InteractResult TryInteract(InteractArgs args)
    {
        if (!CanInteract(args))
            return InteractResult.Failed();
        MountStickRuntime((SController)args.Actor!).Forget();
        return new() { Success = true };
    }

    public virtual InteractableInfo GetInfo() => new()
    {
        InteractIcon = Info.Icon,
        InteractText = string.Format(Game.Localization.Get("Interactable.Message.Vehicle"), Game.Localization.Get(Info.ProductNameLKey)),
    };

    public Box GetBounds() => VisualBounds.Compute(Object, AllRenderers);

    public Color GetBoundsColor() => BoundsColors.Green;

    /// <summary>Shows the vehicle's controls to the player, and makes the camera follow the vehicle.</summary>
    public void ActivateScreenControls()
    {
        if (ControlScreenTemplate != null)
        {
            _controlScreen = GameplayUI.inst.InstantiateControlScreen<VehicleControlScreen>(ControlScreenTemplate);
            _controlScreen.Setup(this);
            _controlScreen.Init();
            GameplayUI.inst.PushControlScreen(_controlScreen);
        }
        CameraFollow.inst!.FollowVehicle(this, CameraArgs);
    }

    protected override void OnCreated()
    {
        Log = new("Vehicle:" + Object.Name);
        GetAllInChildren(AllColliders, includeInactive: true);
        GetAllInChildren(AllRenderers, includeInactive: true);
        AllRenderers.RemoveAll(static sprite => sprite.GetInParents<WorldHealthbar>() != null);
        Health = StartHealth;
        Object.Add(new InteractableTag());
        this.Listen<OnInGameRestartEvent>(_ =>
        {
            ClearStick();
            Repair();
        });
        CollisionNotifier?.OnRigidbodyCollisionEnter += OnBodyCollisionEnter;
        if (Get<VehicleMount>() is not { Stickman: not null } mount || Scenes.First<LevelController>() is not { } level)
            return;
        level.OnLevelReady += () => mount.Init(this);
        this.Listen<OnInGameRestartEvent>(_ => this.WaitFrames(() => mount.Init(this), 1));   // wait until all parts are back in place
    }

    protected override void OnFrame()
    {
        if (IsMounted && !_stickJoints.Exists(static joint => joint.Exists()))
        {
            Log.Info("Clear stick from vehicle: all stick joints are null!");
            ClearStick();
        }
    }

    protected override void OnDestroyed()
    {
        if (IsMounted)
            ClearStick();
    }

    protected void PlayOnChassis(AudioInfoSO? sound)
    {
        if (sound != null)
            AudioManager.Instance.Play(sound, new() { Transform = MainRb.Object, Position = MainRb.Object.Position, IsSpatial = true, CooldownTime = CrashSoundCooldown });
    }

    protected static void RaiseDust(Contact contact) =>
        EffectsManager.instance.SummonParticle<DustParticle>(contact.Points[0].Position, Geometry.AngleOf(contact.Points[0].Normal));

    void OnBodyCollisionEnter(Contact contact)
    {
        if (contact.Impulse.Length() < MinCollisionImpact)
            return;
        RaiseDust(contact);
        PlayOnChassis(CollisionAudioInfo);
    }
}
