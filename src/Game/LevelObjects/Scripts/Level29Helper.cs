using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fair;
using Mirevale.LevelObjects.Loose;
using Mirevale.Stick.Behaviour;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The gunmen of a shooting gallery shoot at tin, until they see that one of the ducks has arms, and whenever that one is hidden. Whoever beats them gets the bear.</summary>
public class Level29Helper : LevelHelper
{
    /// <summary>In metres: so far he comes until one of them hits his duck, and it doesn't fall.</summary>
    const float Luck = 4.2f;

    /// <summary>Of the chain, in metres a second: it hurries when they shoot at him.</summary>
    const float Calm = 1.5f, Hurry = 2.2f;

    /// <summary>In game seconds, between two shots at tin.</summary>
    const float Leisure = 0.7f;

    /// <summary>In real seconds: so long nobody and nothing moves then; and until the last one speaks.</summary>
    const float Surprise = 1, Pause = 0.5f;

    /// <summary>In metres: how far they see him, if they do; and how near they don't shoot at tin.</summary>
    const float Sight = 11, Blind = 0.05f, Near = 2.5f;

    /// <summary>As <see cref="EnemyWeaponController.aimingSpeed"/>: a duck that shoots back makes them nervous.</summary>
    const float Lazy = 260, Quick = 400;

    /// <summary>In degrees: so far their barrels may be off a duck.</summary>
    const float Off = 4;

    /// <summary>Of the bear, in game seconds and metres, how small it makes itself below the waves, and where it sits down, seen from his hip.</summary>
    const float FlightTime = 1, FlightHeight = 2.5f, Hugged = 0.7f;
    static readonly Vector2 Lap = new(0.5f, -0.9f);

    const float CheerDelay = 0.08f;   // seconds, from one duck to the next

    /// <summary>The order of pictures behind him and before his duck.</summary>
    const int Behind = -30;

    /// <summary>The player sits on its first duck.</summary>
    public DuckChain? Chain;
    public List<EnemyWeaponController> Gunmen = [];

    /// <summary>Sits on another duck with the same idea, and waits until they are beaten.</summary>
    public EnemyWeaponController? Rival;

    /// <summary>They hang before the ducks.</summary>
    public List<Hanging> Prizes = [];
    public ScoreBoard? Score;
    public SpriteVisual? Bear;

    /// <summary>They see what he is.</summary>
    public SceneEvent OnSeen = new();

    readonly Dictionary<EnemyWeaponController, double> _nextShots = [];

    /// <summary>In real seconds.</summary>
    double? _seenAt;

    protected override void OnStarted()
    {
        foreach (TinDuck duck in Chain!.Ducks)
        {
            Prizes.ForEach(duck.PassBehind);
            Gunmen.ForEach(duck.PassBehind);   // or his feet would knock them over, and he would win by waiting
            duck.OnHit += () => Score!.Count(Score.Ducks);
        }
        Begin();
        this.Listen<OnInGameRestartEvent>(_ => Begin());
        this.Listen<EnemyHealthChangedEvent>(_ => See());
        this.Listen<EnemyDeathEvent>(_ =>
        {
            Score!.Count(Score.Gunmen);
            if (Gunmen.Exists(IsUp))
                return;
            if (IsUp(Rival!))
                this.WaitRealtime(Challenge, Pause);
            else
                Run(GiveBear());
        });
    }

    protected override void OnFrame()
    {
        if (SController.Played is not { } player)
            return;
        if (_seenAt == null && Chain!.Way > Luck)
            Chain.Ducks[0].Reel();
        if (Chain!.Way > Luck || SPlayer.instance.weapons.state == SWeaponControllerState.shoot)
            See();
        var ridden = player.CurrentVehicle as TinDuck;
        if (_seenAt != null)
            ridden?.Unmask();
        float sight = Clock.UnpausedNow > _seenAt + Surprise && (ridden == null || Chain.Shows(ridden)) ? Sight : Blind;
        if (IsUp(Rival!))
            Rival!.attackRadius = Gunmen.Exists(IsUp) ? Blind : sight;
        foreach (EnemyWeaponController gunman in Gunmen.Where(IsUp))
        {
            (gunman.attackRadius, gunman.aimingSpeed) = (sight, sight == Sight ? Lazy : Quick);
            if (!gunman.IsAttacking)
                ShootAtTin(gunman);
        }
    }

    static bool IsUp(EnemyWeaponController gunman) => gunman.Exists() && gunman.controller.condition == SCondition.alive;

    void Begin()
    {
        _seenAt = null;
        Chain!.GoBack();
        (Chain.Speed, Chain.Star) = (Calm, null);
    }

    void See()
    {
        if (_seenAt != null || !Chain!.Runs)
            return;
        _seenAt = Clock.UnpausedNow;
        OnSeen.Invoke();
        Chain.Halt(Surprise);
        (Chain.Speed, Chain.Star) = (Hurry, FiguresBack);
        if (Gunmen.Find(IsUp) is { } witness)
            Say(witness, "Line.Gallery.0");
    }

    /// <summary>The last of them, who lost his friends, isn't afraid.</summary>
    void Challenge()
    {
        if (!IsUp(Rival!))
            return;
        (Rival!.controller.CurrentVehicle as TinDuck)?.Unmask();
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
        SceneObject? target = Chain!.Ducks.Where(duck => !duck.IsDown && !duck.IsMounted && Chain.Shows(duck)).Select(static duck => duck.MainRb.Object)
            .Where(duck => (duck.Position.X - eye.X) * side > 0 && Vector2.Distance(duck.Position, eye) > Near).MinBy(duck => Vector2.Distance(duck.Position, eye));
        if (target == null)
            return;
        float way = Geometry.AngleOf(target.ToWorld(new(0, 0.5f)) - eye);
        gunman.noTrackAimAngle = side < 0 ? 180 - way : way;
        if (!Chain.Runs || Clock.UnpausedNow < _seenAt + Surprise || MathF.Abs(Geometry.NormalizeAngle(way - Geometry.AngleOf(weapon.shootPoint.Right))) > Off || Clock.Now < _nextShots.GetValueOrDefault(gunman))
            return;
        _nextShots[gunman] = Clock.Now + MRandom.Range(Leisure, 2 * Leisure);
        weapon.Shoot();
    }

    /// <summary>It comes by itself, and stays with him.</summary>
    IEnumerator<After> GiveBear()
    {
        foreach ((int i, TinDuck duck) in Chain!.Ducks.Index())
            duck.Wait(duck.Cheer, i * CheerDelay);   // nine quacks at once would drown out everything
        Vector2 start = Bear!.Object.Position;
        Bear.Order = Behind;
        for (float time = 0; ; time += Clock.Delta)
        {
            float share = Math.Min(time / FlightTime, 1);
            Bear.Object.Scale = new(float.Lerp(1, Hugged, share));
            Bear.Object.Position = Vector2.Lerp(start, FiguresBack!.Position + Lap, share) + new Vector2(0, 4 * share * (1 - share) * FlightHeight);
            yield return After.Frame;
        }
    }

    [Template("Prefabs/Scripts/Level29Helper")]
    static SceneObject Build() => new("Level29Helper") { new Level29Helper() };
}
