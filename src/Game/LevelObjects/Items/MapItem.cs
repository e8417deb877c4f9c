using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Items;

/// <summary>An item that players collect by touching it, or that flies to them by itself. Hidden until the level begins.</summary>
public abstract class MapItem : Component, ITriggerListener
{
    public MapItemTag Tag;

    /// <summary>Identifies the item in the save file, so it doesn't reappear once collected. If empty, the item appears in every run.</summary>
    public string Guid = "";

    public bool AutoCollect = true;   // whether the item flies to the player instead of waiting to be touched
    public float AutoCollectDelay = 2;   // seconds before the item flies to the player
    public Collider? Collider;   // the area players have to touch
    public Body? Body;   // null if the item can't be thrown
    public MapItemAnimator? Animator;   // if null, the item appears and disappears instantly
    public AudioInfoSO? CollectAudioInfo;

    bool _isCollected;

    public Action<MapItem>? OnCollectEvent { get; set; }

    public bool IsOneTime => Guid != "";

    /// <summary>Whether touching the item collects it. False while the end screen is open, because the total is already on display.</summary>
    public bool IsCollectable => !AutoCollect && IsUncollected && GameSystem.inst is not { IsEndScreenOpen: true };

    /// <summary>Whether the item is flying to the player, or waiting to do so.</summary>
    public bool IsFlyingToPlayer => AutoCollect && IsUncollected;

    bool IsUncollected => !_isCollected && this.Exists() && Object.ActiveInScene;

    protected abstract string GainLabel { get; }   // shown when the item is collected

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

    public void Throw(Vector2 impulse, float angularImpulse)
    {
        if (Body == null)
            return;
        Body.Kinematic = false;
        Body.AddForce(impulse, ForceKind.Impulse);
        Body.AddTorque(angularImpulse, ForceKind.Impulse);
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

    /// <summary>Collects the item. Pays out before the item disappears, in case the player wins or leaves at that moment.</summary>
    public void Collect()
    {
        if (_isCollected)
            return;
        _isCollected = true;
        OnCollect();
        OnCollectEvent?.Invoke(this);
        OnCollectEvent = null;   // otherwise, a pooled item would keep the whole level in memory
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

    /// <summary>Returns whether the collider is part of the player's figure or vehicle.</summary>
    static bool BelongsToPlayer(Collider other) =>
        other.GetInParents<SPlayer>() != null || other.GetInParents<IMount>() is { } mount && mount == SPlayer.instance.controller.CurrentVehicle;
}
