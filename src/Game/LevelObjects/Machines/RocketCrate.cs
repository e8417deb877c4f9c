using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Machines;

/// <summary>
/// A crate of fireworks that flies off to its right and bursts in the end. If its body is held still at first, it waits for somebody to take hold of it, who then flies along between the flames.
/// Stowed in something else, it waits to be lit.
/// </summary>
public class RocketCrate : Component, IGrabListener
{
    /// <summary>Of the burst, in metres.</summary>
    const float BurstSpread = 2.5f;

    /// <summary>How black its rider turns in a game second, at 1 all over.</summary>
    const float BurnRate = 0.3f;

    /// <summary>For whoever still holds on to it then.</summary>
    const float BurstDamage = 15;

    static readonly string[] BurstEffects = ["Firework_2", "Firework_0", "Firework_1", "Firework_3"];

    /// <summary>In game seconds: from when somebody takes hold of it until it sets off, and from then until it bursts.</summary>
    public float Fuse = 0.15f, BurnTime = 5;
    public SceneEvent OnLaunch = new();

    /// <summary>None if it is stowed.</summary>
    public Body? Body;
    public Particles Sparks, Flames, Smoke;
    public SpeedSound Roar;
    public AudioInfoSO LaunchSound, BurstSound;

    SController? _rider;
    bool _waitsForGrab;

    /// <summary>In game seconds, from when it was lit.</summary>
    float? _timeSinceLit;

    public bool IsFlying => _timeSinceLit > Fuse;

    public void Light() => _timeSinceLit ??= 0;

    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        _rider = grabLimb.limb.GetInParents<SController>();
        Light();
    }

    /// <summary>The other hand may still hold on.</summary>
    public void OnUngrab(GrabLimb grabLimb)
    {
        if (_rider?.physicsController.Holds(Object) == false)
            _rider = null;
    }

    protected override void OnStarted()
    {
        _waitsForGrab = Body is not { Kinematic: false };
        Reset();
        this.Listen<OnInGameRestartEvent>(_ => Reset());
    }

    protected override void OnFrame()
    {
        Sparks.Emits = _timeSinceLit <= Fuse;
        Flames.Emits = Smoke.Emits = IsFlying;
        Roar.Speed = IsFlying ? 1 : 0;
        if (IsFlying && _rider is { } rider)
            foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
                limb.AddBurnDamagePercent(BurnRate * Clock.Delta);
    }

    protected override void OnFixedStep()
    {
        if (_timeSinceLit == null)
            return;
        bool wasFlying = IsFlying;
        _timeSinceLit += Clock.Delta;
        if (IsFlying && !wasFlying)
            Launch();
        if (_timeSinceLit > Fuse + BurnTime)
            Burst();
    }

    void Reset() => (Object.Active, _timeSinceLit) = (true, _waitsForGrab ? null : Fuse);

    void Launch()
    {
        Body?.Kinematic = false;
        AudioManager.Instance.PlayAt(LaunchSound, Object.Position);
        OnLaunch.Invoke();
    }

    void Burst()
    {
        _rider?.GetCurrentRootT().GetInParents<IDamagable>()?.TakeDamage(new BaseDamageArgs { damage = BurstDamage });
        _rider?.Ungrab();
        AudioManager.Instance.PlayAt(BurstSound, Object.Position);
        foreach ((int i, string burst) in BurstEffects.Index())
            FX.Particle(burst, Object.Position + BurstSpread * i * Geometry.Direction(i * 130), 0);
        Object.Active = false;
    }
}
