using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core;

/// <summary>Handles a figure's health, death and revival.</summary>
public class Life : FigureComponent
{
    float _health = 100;
    int _aliveLayer;

    public float maxHealth = 100;

    /// <summary>Whether the joints get weaker at low health.</summary>
    public bool changeParamsStateAccordingToHealth = true;
    public bool isInvulnerable;
    public WorldHealthbar healthbar;   // only visible for AI figures

    /// <summary>Raised with the old and the new health.</summary>
    public event Action<float, float>? OnHealthChangedEvent;
    public event Action<HealthInfo, HealthInfo>? OnHealthInfoChangedEvent;
    public event Action? OnDieEvent;

    public SCondition condition { get; private set; }

    /// <summary>The joint strength for the current health.</summary>
    public JointsParamsState currentParamsState { get; private set; }

    /// <summary>From 0 to <see cref="maxHealth"/>. The figure dies at 0.</summary>
    public float health
    {
        get => _health;
        set
        {
            if (isInvulnerable)
                return;
            float oldHealth = _health;
            _health = Math.Clamp(value, 0, maxHealth);
            if (changeParamsStateAccordingToHealth)
                UpdateJointStrength();
            if (condition == SCondition.alive)
                healthbar.SetValue(healthPercent);
            OnHealthChangedEvent?.Invoke(oldHealth, _health);
            OnHealthInfoChangedEvent?.Invoke(new(oldHealth, maxHealth), new(_health, maxHealth));
            if (_health <= 0 && condition == SCondition.alive)
                Die();
        }
    }

    public float healthPercent => maxHealth == 0 ? 0 : Math.Clamp(health / maxHealth, 0, 1);

    /// <summary>Sets the maximum health and fully heals the figure, without raising any events.</summary>
    public void SetMaxHealth(float value) => _health = maxHealth = value;

    /// <summary>Restores full health. Enables the health bar and the weakening of injured figures' joints for AI figures only.</summary>
    public void Initialize(StickmanOwnerType owner)
    {
        _health = maxHealth;
        changeParamsStateAccordingToHealth = owner == StickmanOwnerType.AI;
        healthbar.Object.Active = owner == StickmanOwnerType.AI;
    }

    /// <summary>Subscribes to health changes. If `callOnSubscribe` is true, also calls the callback immediately, reporting full health.</summary>
    public void SubscribeToHealthChanged(Action<HealthInfo, HealthInfo> callback, bool callOnSubscribe)
    {
        OnHealthInfoChangedEvent += callback;
        if (callOnSubscribe)
            callback(new(maxHealth, maxHealth), new(maxHealth, maxHealth));
    }

    public void AddHealth(float amount, AddHealthArgs? args = null)
    {
        health += amount;
        if (args is { PlayHealCharacterSound: true })
            Figure.sounds.PlayLaughSound();
    }

    public void Die()
    {
        if (isInvulnerable || condition == SCondition.dead)
            return;
        condition = SCondition.dead;
        if (Figure.State.Value == SCState.animation)
            FallInCurrentPose();
        health = 0;
        healthbar.SetValue(0);
        healthbar.ShowHealthbar(false);
        Figure.Ungrab();
        Figure.physicsControllerSettings.useAutoGrab = false;
        Figure.statusEffects.CancelStun();
        SetJointStrength(JointsParamsState.weak_2_joint);
        Figure.movement.GoLimp();
        Ragdoll.StopStabilizing();
        Ragdoll.SetTorque(0);
        Skeleton.EnableAnimator(false);
        BuckleLegs();
        _aliveLayer = Ragdoll.physicsLimbs[0].t.Layer;
        SetLimbsLayer(Layers.GetNumber("stickman-ignore"));
        Figure.sounds.PlayDeathSound();
        OnDieEvent?.Invoke();
    }

    public void Revive()
    {
        bool isPlayer = Figure.currentInitSettings.ownerType == StickmanOwnerType.Player;
        if (condition == SCondition.dead)
            SetLimbsLayer(_aliveLayer);
        condition = SCondition.alive;
        health = maxHealth;
        healthbar.ShowHealthbar(true);
        Figure.physicsControllerSettings.useAutoGrab = !isPlayer || SController.IsPlayerAutoGrabEnabled;
        SetJointStrength(isPlayer ? SPController.PlayerJointStrength : JointsParamsState.strong_2_joint);
        Skeleton.EnableAnimator(true);
        Recover();
        this.WaitRealtime(Recover, 0.05f);   // in case the cause of death has hurt the figure again by then
    }

    void Recover()
    {
        Figure.statusEffects.Recover();
        healthbar.SetValueHard(1);
    }

    void UpdateJointStrength()
    {
        if (_health < 0.25f * maxHealth)
            SetJointStrength(JointsParamsState.weak_2_joint);
        else if (_health > 0.25f * maxHealth && _health < 0.5f * maxHealth)
            SetJointStrength(JointsParamsState.default_joint);
    }

    void SetJointStrength(JointsParamsState state)
    {
        currentParamsState = state;
        Figure.statusEffects.SetBaseJointStrength(state);
    }

    /// <summary>Turns the figure into a ragdoll in its visible pose. The ragdoll only copies the skeleton's pose if the skeleton is the visible body.</summary>
    void FallInCurrentPose()
    {
        bool isSkeletonVisible = !Ragdoll.IsVisible;
        Figure.SwitchToRagdoll();
        if (isSkeletonVisible)
            Ragdoll.AlignToAnimation(Figure);
    }

    /// <summary>Bends the knees and hips. Otherwise, a figure would stay on its feet for a while after its death.</summary>
    void BuckleLegs()
    {
        foreach (char side in "rl")
        {
            Bend($"{side}leg1", 30);
            Bend($"{side}leg2", -90);
        }

        void Bend(string limb, float angle) => Ragdoll.SetLimbJointAngle(Ragdoll.GetPhysicsLimb(limb)!, SUtils.ToInt(Figure.Orientation) * angle);
    }

    void SetLimbsLayer(int layer)
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
            limb.t.Layer = layer;
    }
}
