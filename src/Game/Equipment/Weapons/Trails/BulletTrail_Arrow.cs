using Korvo.Audio;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>An arrow or a dart: it sticks in what it reaches and goes along with it.</summary>
public class BulletTrail_Arrow : BulletTrail
{
    /// <summary>In metres around its tip.</summary>
    const float HitRadius = 0.1f;

    /// <summary>In real seconds: so long one that reached nothing flies on.</summary>
    const float MissFlightTime = 2;

    /// <summary>What it sticks in.</summary>
    public LayerSet LayerMask;
    public AudioInfoSO? HitAudioInfo;

    /// <summary>What it sticks in, and hangs on.</summary>
    Collider? _stuckTo;
    WeldJoint? _joint;
    Body? _rigidbody;
    double _missEndTime;

    public override void OnPop()
    {
        base.OnPop();
        TrailRenderer.Emits = true;
    }

    public override void OnPush()
    {
        SpentProjectiles.Remove(this);
        _joint?.Destroy();
        _rigidbody?.Destroy();
        (_stuckTo, _joint, _rigidbody) = (null, null, null);
        base.OnPush();
    }

    protected override void Hit()
    {
        base.Hit();
        _missEndTime = Clock.RealNow + MissFlightTime;
        Span<Collider> reached = [null!];
        if (Physics.OverlapCircle(Object.Position, HitRadius, LayerMask, reached, triggers: false) > 0)
            OnCollided(reached[0]);
    }

    protected virtual void OnCollided(Collider collider)
    {
        _stuckTo = collider;
        TrailRenderer.Emits = false;
        Object.Add(_rigidbody = new Body { Mass = 0.1f });
        Object.Add(_joint = new WeldJoint { OtherBody = collider.Body });
        if (HitAudioInfo != null)
            AudioManager.Instance.PlayAt(HitAudioInfo, Object.Position);
        SpentProjectiles.Add(this);
    }

    protected override void UpdateAfterHit()
    {
        if (_stuckTo == null)
            Fly(Clock.Delta);
        if (_stuckTo == null ? Clock.RealNow >= _missEndTime : !SpentProjectiles.CanHoldProjectile(_stuckTo))
            Push();
    }
}
