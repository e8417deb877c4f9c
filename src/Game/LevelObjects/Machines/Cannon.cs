using Korvo.Audio;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Aims at the player from the first time that he is limp, and shoots until it has no balls left.</summary>
public class Cannon : Component
{
    /// <summary>In real seconds.</summary>
    const float IndicatorFadeTime = 0.02f;

    /// <summary>In game seconds: for so long a new ball doesn't touch the barrel.</summary>
    const float BarrelIgnoreTime = 1;

    /// <summary>The barrel swells by this share before a shot, jerks back by so many metres, and settles.</summary>
    const float SwellAmount = 0.25f, SwellTime = 0.3f, Recoil = 0.2f, SettlingTime = 0.6f;

    public Template cannonBallTemplate;

    /// <summary>Turns, and points to the right of itself.</summary>
    public SceneObject cannonRotationAnchor;
    public SceneObject cannoballSpawnAnchor;

    /// <summary>The share of the way to its target by which it turns in a second.</summary>
    public float rotateSpeed;

    /// <summary>Between which it turns, in degrees, seen from what it is fixed to.</summary>
    public Vector2 minMaxLocalAngles;
    public Collider trunkCollider;

    /// <summary>The player, unless the scene says who.</summary>
    public SceneObject? target;
    public float targetTrackRadius = 15;
    public int maxAmmoCount;
    public AudioInfoSO? _shootSound;

    /// <summary>In game seconds, from shot to shot.</summary>
    public float shootRate;
    public float shotVelocity;

    /// <summary>At 0 a ball keeps its own.</summary>
    public float cannonballMass;

    /// <summary>It shoots when it is off by less, in degrees.</summary>
    public float minShootAngleThreshold;

    /// <summary>In game seconds. At 0 or less, balls stay.</summary>
    public float cannonballDisapearTime = -1;

    /// <summary>The scene gives the target, and it is shot at only while the player is limp.</summary>
    public bool playerAutoSelected;

    public SpriteVisual indicatorSprite;
    public Color idleColor, attackColor, outOffAmmoColor;

    /// <summary>What is seen of the barrel.</summary>
    public SceneObject Barrel;
    public Particles[] Smoke = [];

    CannonState _cannonState;
    float _angle;
    bool _foundPlayer;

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
            indicatorSprite.TweenColor(value switch { CannonState.attack => attackColor, CannonState.outOffAmmo => outOffAmmoColor, _ => idleColor }, IndicatorFadeTime).With(Ease.InExpo).InRealTime();
        }
    }

    static bool IsPlayerLimp => SController.PlayerFigure?.State.Value == SCState.physics;

    SceneObject? Target => target.Exists() ? target : _foundPlayer ? SController.PlayerFigure?.GetCurrentRootT() : null;
    float TimeToShot => (float)(lastShotTime + shootRate - Clock.Now);

    protected override void OnStarted()
    {
        currentAmmoCount = maxAmmoCount;
        _angle = cannonRotationAnchor.LocalAngle;
        cannonState = CannonState.idle;
    }

    protected override void OnFrame()
    {
        _foundPlayer |= !playerAutoSelected && IsPlayerLimp && IStickLevel.Current is not { IsPlaying: false };
        if (Target is not { } victim || Vector2.Distance(victim.Position, cannonRotationAnchor.Position) >= targetTrackRadius)
        {
            isAimed = false;
            cannonState = CannonState.idle;
        }
        else
        {
            cannonState = currentAmmoCount > 0 ? CannonState.attack : CannonState.outOffAmmo;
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

    /// <summary>Always by the way that its limits leave open.</summary>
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
            ball.Object.Destroy(after: cannonballDisapearTime);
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

    /// <summary>Lit from above on either side.</summary>
    void UpdateBarrel()
    {
        float swell = isAimed && currentAmmoCount > 0 ? Math.Clamp(1 - TimeToShot / SwellTime, 0, 1) : 0;
        Barrel.Scale = new(1, (1 + SwellAmount * swell) * (MathF.Cos(float.DegreesToRadians(_angle)) < 0 ? -1 : 1));
    }
}
