using Korvo.Audio;

namespace Mirevale.LevelObjects.Machines;

/// <summary>A cannon that shoots at the player's ragdoll until it runs out of ammunition.</summary>
public class Cannon : Component
{
    const float IndicatorFadeTime = 0.02f;   // seconds, real time
    const float BarrelIgnoreTime = 1;   // seconds before a fired ball can collide with the barrel
    const float SwellAmount = 0.25f,   // fraction by which the barrel swells before a shot
        SwellTime = 0.3f,   // seconds
        Recoil = 0.2f,   // metres
        SettlingTime = 0.6f;   // seconds for the barrel to settle after a shot

    public Template cannonBallTemplate;

    /// <summary>The part that turns to aim. Its local X axis points where the cannon shoots.</summary>
    public SceneObject cannonRotationAnchor;
    public SceneObject cannoballSpawnAnchor;
    public float rotateSpeed;   // fraction of the remaining angle to turn per second
    public Vector2 minMaxLocalAngles;   // aiming range, in degrees relative to the mount
    public Collider trunkCollider;
    public SceneObject? target;   // defaults to the player
    public float targetTrackRadius = 15;   // metres
    public int maxAmmoCount;
    public AudioInfoSO? _shootSound;
    public float shootRate;   // seconds between shots
    public float shotVelocity;
    public float cannonballMass;   // kilograms, or 0 to keep the template's mass
    public float minShootAngleThreshold;   // degrees; the cannon only fires if its aim is off by less than this
    public float cannonballDisapearTime = -1;   // seconds until a ball disappears; balls stay forever if this is 0 or less

    /// <summary>Whether the cannon shoots only at <see cref="target"/>, and only while the player's figure is a ragdoll. Otherwise, it also finds the player by itself.</summary>
    public bool playerAutoSelected;

    public SpriteVisual indicatorSprite;
    public Color idleColor, attackColor, outOffAmmoColor;
    public SceneObject Barrel;   // the visible barrel, which swells and recoils
    public Particles[] Smoke = [];

    CannonState _cannonState;
    float _angle;
    bool _hasFoundPlayer;

    public int currentAmmoCount { get; private set; }
    public bool isAimed { get; private set; }
    public double lastShotTime { get; private set; }

    public CannonState cannonState
    {
        get => _cannonState;
        set
        {
            if (_cannonState == value)
                return;
            _cannonState = value;
            Tween.Stop(indicatorSprite);
            indicatorSprite.TweenColor(value switch { CannonState.attack => attackColor, CannonState.outOfAmmo => outOffAmmoColor, _ => idleColor }, IndicatorFadeTime).With(Ease.InExpo).InRealTime();
        }
    }

    static bool IsPlayerLimp => SController.PlayerFigure?.State.Value == SCState.physics;

    SceneObject? Target => target.Exists() ? target : _hasFoundPlayer ? SController.PlayerFigure?.GetCurrentRootT() : null;
    float TimeToShot => (float)(lastShotTime + shootRate - Clock.Now);

    protected override void OnStarted()
    {
        currentAmmoCount = maxAmmoCount;
        _angle = cannonRotationAnchor.LocalAngle;
        cannonState = CannonState.idle;
    }

    protected override void OnFrame()
    {
        _hasFoundPlayer |= !playerAutoSelected && IsPlayerLimp && IStickLevel.Current is not { IsPlaying: false };
        if (Target is not { } victim || Vector2.Distance(victim.Position, cannonRotationAnchor.Position) >= targetTrackRadius)
        {
            isAimed = false;
            cannonState = CannonState.idle;
        }
        else
        {
            cannonState = currentAmmoCount > 0 ? CannonState.attack : CannonState.outOfAmmo;
            if (!playerAutoSelected || IsPlayerLimp)
                Attack(victim.Position);
        }
        UpdateBarrel();
    }

    void Attack(Vector2 targetPosition)
    {
        Aim(targetPosition);
        if (isAimed && currentAmmoCount > 0 && TimeToShot < 0)
            Shoot();
    }

    /// <summary>Turns towards the target without leaving the allowed range, even if turning the other way would be shorter.</summary>
    void Aim(Vector2 targetPosition)
    {
        SceneObject mount = cannonRotationAnchor.Parent!;
        float centerAngle = (minMaxLocalAngles.X + minMaxLocalAngles.Y) / 2;
        float targetAngle = centerAngle + Geometry.NormalizeAngle(Geometry.AngleOf(mount.ToLocal(targetPosition) - cannonRotationAnchor.LocalPosition) - centerAngle);
        float clampedAngle = Math.Clamp(targetAngle, minMaxLocalAngles.X, minMaxLocalAngles.Y);
        _angle = float.Lerp(_angle, clampedAngle, Math.Min(1, rotateSpeed * Clock.Delta));
        cannonRotationAnchor.LocalAngle = _angle;
        isAimed = Math.Abs(targetAngle - _angle) < minShootAngleThreshold;
    }

    void Shoot()
    {
        currentAmmoCount--;
        lastShotTime = Clock.Now;
        Vector2 direction = cannonRotationAnchor.Right;
        var ball = cannonBallTemplate.Create<Body>();
        (ball.Object.Position, ball.Object.Angle) = (cannoballSpawnAnchor.Position, Geometry.AngleOf(direction));
        IgnoreBarrel(ball);
        if (cannonballMass > 0)
            ball.Mass = cannonballMass;
        ball.Velocity = direction * shotVelocity;
        if (cannonballDisapearTime > 0)
            ball.Object.Destroy(delay: cannonballDisapearTime);
        AudioManager.Instance.Play(_shootSound, new() { Position = Object.Position });
        PlayShotEffects();
    }

    void IgnoreBarrel(Body ball)
    {
        var ballCollider = ball.Get<Collider>()!;
        trunkCollider.Ignore(ballCollider, true);
        ballCollider.Wait(() => trunkCollider.Ignore(ballCollider, false), BarrelIgnoreTime);
    }

    void PlayShotEffects()
    {
        foreach (Particles smoke in Smoke)
            smoke.Play();
        Tween.Stop(Barrel);
        Tween.Value(Barrel, -Recoil, 0, SettlingTime, offset => Barrel.LocalPosition = new(offset, 0)).With(Ease.OutElastic);
    }

    /// <summary>Makes the barrel swell before a shot, and flips it when it points left so its highlights stay on top.</summary>
    void UpdateBarrel()
    {
        float swell = isAimed && currentAmmoCount > 0 ? Math.Clamp(1 - TimeToShot / SwellTime, 0, 1) : 0;
        Barrel.Scale = new(1, (1 + SwellAmount * swell) * (MathF.Cos(float.DegreesToRadians(_angle)) < 0 ? -1 : 1));
    }
}
