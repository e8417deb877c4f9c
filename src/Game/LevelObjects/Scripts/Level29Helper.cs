using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fairground;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Stick.Behaviour;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The gunmen of a shooting gallery shoot at tin, until they see that one of the ducks has arms, and whenever that one is hidden. Whoever beats them gets the bear.</summary>
public class Level29Helper : LevelHelper
{
    /// <summary>In metres: so far he comes until one of them hits his duck, and it doesn't fall.</summary>
    const float HitDistance = 4.2f;

    /// <summary>Of the chain, in metres a second: it hurries when they shoot at him.</summary>
    const float NormalChainSpeed = 1.5f, FastChainSpeed = 2.2f;

    /// <summary>In game seconds, between two shots at tin.</summary>
    const float MinShotInterval = 0.7f;

    /// <summary>In real seconds: so long nobody and nothing moves then; and until the last one speaks.</summary>
    const float FreezeTime = 1, ChallengeDelay = 0.5f;

    /// <summary>In metres: how far they see him, if they do; and how near they don't shoot at tin.</summary>
    const float SightRange = 11, BlindRange = 0.05f, MinTargetDistance = 2.5f;

    /// <summary>As <see cref="EnemyWeaponController.aimingSpeed"/>: a duck that shoots back makes them nervous.</summary>
    const float RelaxedAimingSpeed = 260, NervousAimingSpeed = 400;

    /// <summary>In degrees: so far their barrels may be off a duck.</summary>
    const float MaxAimError = 4;

    /// <summary>Of the bear, in game seconds and metres, how small it makes itself below the waves, and where it sits down, seen from his hip.</summary>
    const float FlightTime = 1, FlightHeight = 2.5f, HuggedScale = 0.7f;
    static readonly Vector2 LapOffset = new(0.5f, -0.9f);

    const float CheerDelay = 0.08f;   // seconds, from one duck to the next

    /// <summary>The order of pictures behind him and before his duck.</summary>
    const int BearOrder = -30;

    /// <summary>The player sits on its first duck.</summary>
    public DuckChain? Chain;
    public List<EnemyWeaponController> Gunmen = [];

    /// <summary>Sits on another duck with the same idea, and waits until they are beaten.</summary>
    public EnemyWeaponController? Rival;

    /// <summary>They hang before the ducks.</summary>
    public List<HangingObject> Prizes = [];
    public ScoreBoard? Score;
    public SpriteVisual? Bear;

    /// <summary>They see what he is.</summary>
    public SceneEvent OnSeen = new();

    readonly Dictionary<EnemyWeaponController, double> _nextShots = [];

    /// <summary>In real seconds.</summary>
    double? _discoveryTime;

    protected override void OnStarted()
    {
        foreach (TinDuck duck in Chain!.Ducks)
        {
            Prizes.ForEach(duck.IgnoreCollisionsWith);
            Gunmen.ForEach(duck.IgnoreCollisionsWith);   // or his feet would knock them over, and he would win by waiting
            duck.OnHit += () => Score!.AddPoint(Score.Ducks);
        }
        Reset();
        this.Listen<OnInGameRestartEvent>(_ => Reset());
        this.Listen<EnemyHealthChangedEvent>(_ => DiscoverPlayer());
        this.Listen<EnemyDeathEvent>(_ =>
        {
            Score!.AddPoint(Score.Gunmen);
            if (Gunmen.Exists(IsAlive))
                return;
            if (IsAlive(Rival!))
                this.WaitRealtime(Challenge, ChallengeDelay);
            else
                Run(GiveBear());
        });
    }

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { } player)
            return;
        if (_discoveryTime == null && Chain!.Distance > HitDistance)
            Chain.Ducks[0].Wobble();
        if (Chain!.Distance > HitDistance || SPlayer.instance.weapons.state == SWeaponControllerState.shoot)
            DiscoverPlayer();
        var playerDuck = player.CurrentVehicle as TinDuck;
        if (_discoveryTime != null)
            playerDuck?.RemoveBill();
        float sight = Clock.UnpausedNow > _discoveryTime + FreezeTime && (playerDuck == null || Chain.IsVisible(playerDuck)) ? SightRange : BlindRange;
        if (IsAlive(Rival!))
            Rival!.attackRadius = Gunmen.Exists(IsAlive) ? BlindRange : sight;
        foreach (EnemyWeaponController gunman in Gunmen.Where(IsAlive))
        {
            (gunman.attackRadius, gunman.aimingSpeed) = (sight, sight == SightRange ? RelaxedAimingSpeed : NervousAimingSpeed);
            if (!gunman.IsAttacking)
                ShootAtTin(gunman);
        }
    }

    static bool IsAlive(EnemyWeaponController gunman) => gunman.Exists() && gunman.controller.condition == SCondition.alive;

    void Reset()
    {
        _discoveryTime = null;
        Chain!.ReturnToStart();
        (Chain.Speed, Chain.Star) = (NormalChainSpeed, null);
    }

    void DiscoverPlayer()
    {
        if (_discoveryTime != null || !Chain!.IsMoving)
            return;
        _discoveryTime = Clock.UnpausedNow;
        OnSeen.Invoke();
        Chain.Halt(FreezeTime);
        (Chain.Speed, Chain.Star) = (FastChainSpeed, PlayerSpine);
        if (Gunmen.Find(IsAlive) is { } witness)
            Say(witness, "Line.Gallery.0");
    }

    /// <summary>The last of them, who lost his friends, isn't afraid.</summary>
    void Challenge()
    {
        if (!IsAlive(Rival!))
            return;
        (Rival!.controller.CurrentVehicle as TinDuck)?.RemoveBill();
        Rival.controller.stickStateController!.AffectEmotion(EmotionType.Fear, -1);
        Say(Rival, "Line.Gallery.1");
    }

    static void Say(EnemyWeaponController gunman, string line) => gunman.controller.stickStateController!.ShowDialogue(new(MFormat.Localize(line), null, 10));

    /// <summary>The nearest that he can aim at. Until the chain runs he only takes aim.</summary>
    void ShootAtTin(EnemyWeaponController gunman)
    {
        if (gunman is not { currentWeapon: { IsHeld: true } weapon, controller.isStunned: false })
            return;
        Vector2 eye = gunman.controller.GetLimb("spine2").GetTransform().Position;
        int side = SUtils.ToInt(gunman.controller.Orientation);
        SceneObject? target = Chain!.Ducks.Where(duck => !duck.IsDown && !duck.IsMounted && Chain.IsVisible(duck)).Select(static duck => duck.MainRb.Object)
            .Where(duck => (duck.Position.X - eye.X) * side > 0 && Vector2.Distance(duck.Position, eye) > MinTargetDistance).MinBy(duck => Vector2.Distance(duck.Position, eye));
        if (target == null)
            return;
        float angle = Geometry.AngleOf(target.ToWorld(new(0, 0.5f)) - eye);
        gunman.noTrackAimAngle = side < 0 ? 180 - angle : angle;
        if (!Chain.IsMoving || Clock.UnpausedNow < _discoveryTime + FreezeTime || MathF.Abs(Geometry.NormalizeAngle(angle - Geometry.AngleOf(weapon.shootPoint.Right))) > MaxAimError || Clock.Now < _nextShots.GetValueOrDefault(gunman))
            return;
        _nextShots[gunman] = Clock.Now + MRandom.Range(MinShotInterval, 2 * MinShotInterval);
        weapon.Shoot();
    }

    /// <summary>It comes by itself, and stays with him.</summary>
    IEnumerator<After> GiveBear()
    {
        foreach ((int i, TinDuck duck) in Chain!.Ducks.Index())
            duck.Wait(duck.Cheer, i * CheerDelay);   // nine quacks at once would drown out everything
        Vector2 start = Bear!.Object.Position;
        Bear.Order = BearOrder;
        for (float time = 0; ; time += Clock.Delta)
        {
            float fraction = Math.Min(time / FlightTime, 1);
            Bear.Object.Scale = new(float.Lerp(1, HuggedScale, fraction));
            Bear.Object.Position = Vector2.Lerp(start, PlayerSpine!.Position + LapOffset, fraction) + new Vector2(0, 4 * fraction * (1 - fraction) * FlightHeight);
            yield return After.Frame;
        }
    }

    [Template("Prefabs/Scripts/Level29Helper")]
    static SceneObject Build() => new("Level29Helper") { new Level29Helper() };
}
