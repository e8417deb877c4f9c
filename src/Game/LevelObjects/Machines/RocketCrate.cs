using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Machines;

/// <summary>
/// A crate of fireworks that shoots off to its right and explodes. Without a body, or with a kinematic one,
/// it waits until a figure grabs it or something calls <see cref="Ignite"/>.
/// </summary>
public class RocketCrate : Component, IGrabListener
{
    const float BurstSpread = 2.5f;   // metres; each explosion is this much farther out than the previous one
    const float BurnRate = 0.3f;   // per second; the rider is completely charred at 1
    const float BurstDamage = 15;   // for a figure still holding on

    static readonly string[] BurstEffects = ["Firework_2", "Firework_0", "Firework_1", "Firework_3"];

    public float FuseTime = 0.15f,   // seconds from lighting to launch
        BurnTime = 5;   // seconds from launch to explosion
    public SceneEvent OnLaunch = new();
    public Body? Body;   // null if another object carries the crate
    public Particles Sparks, Flames, Smoke;
    public SpeedSound RoarSound;
    public AudioInfoSO LaunchSound, BurstSound;

    SController? _rider;
    bool _waitsForGrab;
    float? _timeSinceLit;   // seconds, or null while unlit

    public bool IsFlying => _timeSinceLit > FuseTime;

    public void Ignite() => _timeSinceLit ??= 0;

    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        _rider = grabLimb.limb.GetInParents<SController>();
        Ignite();
    }

    /// <summary>Forgets the rider unless the other hand is still holding on.</summary>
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
        Sparks.Emits = _timeSinceLit <= FuseTime;
        Flames.Emits = Smoke.Emits = IsFlying;
        RoarSound.Speed = IsFlying ? 1 : 0;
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
        if (_timeSinceLit > FuseTime + BurnTime)
            Burst();
    }

    void Reset() => (Object.Active, _timeSinceLit) = (true, _waitsForGrab ? null : FuseTime);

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
        foreach ((int i, string effect) in BurstEffects.Index())
            FX.Particle(effect, Object.Position + BurstSpread * i * Geometry.Direction(i * 130), 0);
        Object.Active = false;
    }
}
