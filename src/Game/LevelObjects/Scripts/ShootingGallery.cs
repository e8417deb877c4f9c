using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fairground;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Stick.Behaviour;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Makes gunmen at a shooting gallery aim at tin ducks until they notice that the player is riding one. Players who beat them win a teddy bear.</summary>
public class ShootingGallery : LevelHelper
{
    const float HitDistance = 4.2f;   // metres the player can ride before a gunman hits their duck and notices them
    const float NormalChainSpeed = 1.5f,   // m/s
        FastChainSpeed = 2.2f;   // m/s, once the gunmen have noticed the player
    const float MinShotInterval = 0.7f;   // seconds between shots at ducks
    const float FreezeTime = 1,   // seconds the ducks stop and the gunmen hold their fire after noticing the player, real time
        ChallengeDelay = 0.5f;   // seconds before the rival speaks, real time
    const float SightRange = 11,   // metres
        BlindRange = 0.05f,   // metres, while the gunmen can't see the player
        MinTargetDistance = 2.5f;   // metres; gunmen don't shoot at closer ducks
    const float PlayerAimingSpeed = 260, DuckAimingSpeed = 400;   // degrees per second, for a half-turn; gunmen aim more slowly at the player, who can shoot back
    const float MaxAimError = 4;   // degrees; gunmen only shoot at a duck if their aim is off by less
    const float FlightTime = 1,   // seconds
        FlightHeight = 2.5f,   // metres
        HuggedScale = 0.7f;   // the bear's scale on the player's lap, where it has to fit behind the waves
    static readonly Vector2 LapOffset = new(0.5f, -0.9f);   // from the player's hip

    const float CheerDelay = 0.08f;   // seconds from one duck to the next
    const int BearOrder = -30;   // behind the player's body, in front of their duck

    public DuckChain? Chain;   // the player sits on the first duck of this chain
    public List<EnemyWeaponController> Gunmen = [];

    /// <summary>An enemy on another duck, in the same disguise as the player. It only attacks once the gunmen are dead.</summary>
    public EnemyWeaponController? Rival;
    public List<HangingObject> Prizes = [];   // in front of the ducks
    public ScoreBoard? Score;
    public SpriteVisual? Bear;
    public SceneEvent OnPlayerNoticed = new();   // raised when the gunmen notice the player

    readonly Dictionary<EnemyWeaponController, double> _nextShotTimes = [];

    double? _discoveryTime;   // when the gunmen noticed the player, in unpaused real time

    protected override void OnStarted()
    {
        foreach (TinDuck duck in Chain!.Ducks)
        {
            Prizes.ForEach(duck.IgnoreCollisionsWith);
            Gunmen.ForEach(duck.IgnoreCollisionsWith);   // otherwise, the player's feet could knock the gunmen over and win without a shot
            duck.OnHit += () => Score!.AddPoint(Score.DuckCounter);
        }
        Reset();
        this.Listen<OnInGameRestartEvent>(_ => Reset());
        this.Listen<EnemyHealthChangedEvent>(_ => DiscoverPlayer());
        this.Listen<EnemyDeathEvent>(_ =>
        {
            Score!.AddPoint(Score.GunmanCounter);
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
        float sightRange = Clock.UnpausedNow > _discoveryTime + FreezeTime && (playerDuck == null || Chain.IsVisible(playerDuck)) ? SightRange : BlindRange;
        if (IsAlive(Rival!))
            Rival!.attackRadius = Gunmen.Exists(IsAlive) ? BlindRange : sightRange;
        foreach (EnemyWeaponController gunman in Gunmen.Where(IsAlive))
        {
            (gunman.attackRadius, gunman.aimingSpeed) = (sightRange, sightRange == SightRange ? PlayerAimingSpeed : DuckAimingSpeed);
            if (!gunman.IsAttacking)
                ShootAtDuck(gunman);
        }
    }

    static bool IsAlive(EnemyWeaponController gunman) => gunman.Exists() && gunman.controller.condition == SCondition.alive;

    void Reset()
    {
        _discoveryTime = null;
        Chain!.ReturnToStart();
        (Chain.Speed, Chain.LookTarget) = (NormalChainSpeed, null);
    }

    void DiscoverPlayer()
    {
        if (_discoveryTime != null || !Chain!.IsMoving)
            return;
        _discoveryTime = Clock.UnpausedNow;
        OnPlayerNoticed.Invoke();
        Chain.Halt(FreezeTime);
        (Chain.Speed, Chain.LookTarget) = (FastChainSpeed, PlayerSpine);
        if (Gunmen.Find(IsAlive) is { } witness)
            Say(witness, "Line.Gallery.0");
    }

    /// <summary>Makes the rival drop its disguise and challenge the player.</summary>
    void Challenge()
    {
        if (!IsAlive(Rival!))
            return;
        (Rival!.controller.CurrentVehicle as TinDuck)?.RemoveBill();
        Rival.controller.stickStateController!.AffectEmotion(EmotionType.Fear, -1);
        Say(Rival, "Line.Gallery.1");
    }

    static void Say(EnemyWeaponController gunman, string line) => gunman.controller.stickStateController!.ShowDialogue(new(MFormat.Localize(line), null, 10));

    /// <summary>Makes a gunman aim at the nearest standing duck, and shoot if the chain is moving.</summary>
    void ShootAtDuck(EnemyWeaponController gunman)
    {
        if (gunman is not { currentWeapon: { IsHeld: true } weapon, controller.isStunned: false })
            return;
        Vector2 chestPosition = gunman.controller.GetLimb("spine2").GetTransform().Position;
        int side = SUtils.ToInt(gunman.controller.Orientation);
        SceneObject? target = Chain!.Ducks.Where(duck => !duck.IsDown && !duck.IsMounted && Chain.IsVisible(duck)).Select(static duck => duck.MainRb.Object)
            .Where(duck => (duck.Position.X - chestPosition.X) * side > 0 && Vector2.Distance(duck.Position, chestPosition) > MinTargetDistance).MinBy(duck => Vector2.Distance(duck.Position, chestPosition));
        if (target == null)
            return;
        float angle = Geometry.AngleOf(target.ToWorld(new(0, 0.5f)) - chestPosition);
        gunman.noTrackAimAngle = side < 0 ? 180 - angle : angle;
        if (!Chain.IsMoving || Clock.UnpausedNow < _discoveryTime + FreezeTime || MathF.Abs(Geometry.NormalizeAngle(angle - Geometry.AngleOf(weapon.shootPoint.Right))) > MaxAimError || Clock.Now < _nextShotTimes.GetValueOrDefault(gunman))
            return;
        _nextShotTimes[gunman] = Clock.Now + MRandom.Range(MinShotInterval, 2 * MinShotInterval);
        weapon.Shoot();
    }

    /// <summary>Makes the ducks cheer, and the bear fly into the player's lap.</summary>
    IEnumerator<After> GiveBear()
    {
        foreach ((int i, TinDuck duck) in Chain!.Ducks.Index())
            duck.Wait(duck.Cheer, i * CheerDelay);   // one after another, because nine quacks at once would drown out everything else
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

    [Template("Prefabs/Scripts/ShootingGallery")]
    static SceneObject Build() => new("ShootingGallery") { new ShootingGallery() };
}
