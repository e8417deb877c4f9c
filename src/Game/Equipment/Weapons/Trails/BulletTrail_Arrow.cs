using Korvo.Audio;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>An arrow or dart that sticks in its target and moves with it.</summary>
public class BulletTrail_Arrow : BulletTrail
{
    const float HitRadius = 0.1f;   // metres around the tip
    const float MissFlightTime = 2;   // seconds (real time) an arrow flies on if it hits nothing

    public LayerSet LayerMask;   // layers the arrow can get stuck in
    public AudioInfoSO? HitAudioInfo;

    Collider? _stuckCollider;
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
        (_stuckCollider, _joint, _rigidbody) = (null, null, null);
        base.OnPush();
    }

    protected override void Hit()
    {
        base.Hit();
        _missEndTime = Clock.UnpausedNow + MissFlightTime;
        Span<Collider> hits = [null!];
        if (Physics.OverlapCircle(Object.Position, HitRadius, LayerMask, hits, includeTriggers: false) > 0)
            OnCollided(hits[0]);
    }

    protected virtual void OnCollided(Collider collider)
    {
        _stuckCollider = collider;
        TrailRenderer.Emits = false;
        Object.Add(_rigidbody = new Body { Mass = 0.1f });
        Object.Add(_joint = new WeldJoint { OtherBody = collider.Body });
        if (HitAudioInfo != null)
            AudioManager.Instance.PlayAt(HitAudioInfo, Object.Position);
        SpentProjectiles.Add(this);
    }

    protected override void UpdateAfterHit()
    {
        if (_stuckCollider == null)
            Fly(Clock.Delta);
        if (_stuckCollider == null ? Clock.UnpausedNow >= _missEndTime : !SpentProjectiles.CanHoldProjectile(_stuckCollider))
            Push();
    }
}
