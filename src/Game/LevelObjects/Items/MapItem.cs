using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Items;

/// <summary>Something that the player collects: by a touch, or it flies to him by itself. It is hidden until the level begins.</summary>
public abstract class MapItem : Component, ITriggerListener
{
    public MapItemTag Tag;

    /// <summary>The level remembers it by this name, and shows it only until it is collected. Without one it is there in each play.</summary>
    public string Guid = "";

    /// <summary>Flies to the player by itself, and can't be touched.</summary>
    public bool AutoCollect = true;

    /// <summary>Until it flies, in game seconds.</summary>
    public float AutoCollectDelay = 2;

    /// <summary>What of it can be touched.</summary>
    public Collider? Collider;

    /// <summary>Lets it be thrown.</summary>
    public Body? Body;

    /// <summary>Without one it comes and goes all at once.</summary>
    public MapItemAnimator? Animator;
    public AudioInfoSO? CollectAudioInfo;

    bool _isCollected;

    /// <summary>Told when it is the player's.</summary>
    public Action<MapItem>? OnCollectEvent { get; set; }

    public bool IsRemembered => Guid != "";

    /// <summary>Waits to be touched. Whoever rolls on behind the end screen takes nothing more: it has counted already.</summary>
    public bool IsCollectable => !AutoCollect && IsUncollected && GameSystem.inst is not { IsEndScreenOpen: true };

    /// <summary>Comes to the player without his doing.</summary>
    public bool IsFlyingToPlayer => AutoCollect && IsUncollected;

    bool IsUncollected => !_isCollected && this.Exists() && Object.ActiveInScene;

    /// <summary>What the player sees that he has gained.</summary>
    protected abstract string GainLabel { get; }

    public void Spawn()
    {
        Object.Active = true;
        _isCollected = false;
        Freeze();
        Collider?.Enabled = true;
        if (Animator != null)
            Animator.Show(OnShow);
        else
            OnShow();
    }

    public void Throw(Vector2 force, float spin)
    {
        if (Body == null)
            return;
        Body.Kinematic = false;
        Body.AddForce(force, ForceKind.Impulse);
        Body.AddTorque(spin, ForceKind.Impulse);
    }

    [SceneCall]
    public void TryMoveToPlayer()
    {
        Freeze();
        Collider?.Enabled = false;
        if (Animator != null)
            Animator.MoveTo(SPlayer.instance.controller.physicsController.GetRootT(), Collect);
        else
            Collect();
    }

    /// <summary>It is paid before it vanishes, so that nobody who wins or leaves in this moment loses it.</summary>
    public void Collect()
    {
        if (_isCollected)
            return;
        _isCollected = true;
        OnCollect();
        OnCollectEvent?.Invoke(this);
        OnCollectEvent = null;   // in the pool it would keep the whole level alive
        FX.Particle("Collect", Object.Position, 0);
        PickupText.Show(GainLabel, Object.Position);
        if (Animator != null)
            Animator.Hide(SPlayer.instance.controller.GetCurrentRootT(), OnHide);
        else
            OnHide();
    }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (IsCollectable && BelongsToPlayer(other))
            Collect();
    }

    protected abstract void OnCollect();

    protected override void OnCreated() => Object.Active = false;

    void Freeze() => Body?.Kinematic = true;

    void OnShow()
    {
        if (AutoCollect)
            this.Wait(TryMoveToPlayer, AutoCollectDelay);
    }

    void OnHide()
    {
        if (Get<PoolObject>() is { } pooled)
            pooled.Push();
        else
            Object.Active = false;
    }

    /// <summary>Also what he rides.</summary>
    static bool BelongsToPlayer(Collider other) =>
        other.GetInParents<SPlayer>() != null || other.GetInParents<IMount>() is { } mount && mount == SPlayer.instance.controller.CurrentVehicle;
}
