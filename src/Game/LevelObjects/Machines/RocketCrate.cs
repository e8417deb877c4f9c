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
    const float Spread = 2.5f;

    /// <summary>How black its rider turns in a game second, at 1 all over.</summary>
    const float Soot = 0.3f;

    /// <summary>For whoever still holds on to it then.</summary>
    const float BurstDamage = 15;

    static readonly string[] Bursts = ["Firework_2", "Firework_0", "Firework_1", "Firework_3"];

    /// <summary>In game seconds: from when somebody takes hold of it until it sets off, and from then until it bursts.</summary>
    public float Fuse = 0.15f, BurnTime = 5;
    public SceneEvent OnLaunch = new();

    /// <summary>None if it is stowed.</summary>
    public Body? Body;
    public Particles Sparks, Flames, Smoke;
    public SpeedSound Roar;
    public AudioInfoSO LaunchSound, BurstSound;

    SController? _rider;
    bool _waits;

    /// <summary>In game seconds, from when it was lit.</summary>
    float? _burnt;

    public bool IsFlying => _burnt > Fuse;

    public void Light() => _burnt ??= 0;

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
        _waits = Body is not { Kinematic: false };
        StartOver();
        this.Listen<OnInGameRestartEvent>(_ => StartOver());
    }

    protected override void OnFrame()
    {
        Sparks.Emits = _burnt <= Fuse;
        Flames.Emits = Smoke.Emits = IsFlying;
        Roar.Speed = IsFlying ? 1 : 0;
        if (IsFlying && _rider is { } rider)
            foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
                limb.AddBurnDamagePercent(Soot * Clock.Delta);
    }

    protected override void OnFixedStep()
    {
        if (_burnt == null)
            return;
        bool wasFlying = IsFlying;
        _burnt += Clock.Delta;
        if (IsFlying && !wasFlying)
            Launch();
        if (_burnt > Fuse + BurnTime)
            Burst();
    }

    void StartOver() => (Object.Active, _burnt) = (true, _waits ? null : Fuse);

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
        foreach ((int i, string burst) in Bursts.Index())
            FX.Particle(burst, Object.Position + Spread * i * Geometry.Direction(i * 130), 0);
        Object.Active = false;
    }
}
