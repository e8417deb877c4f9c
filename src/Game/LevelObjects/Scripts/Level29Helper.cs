using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fair;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>
/// The chain of a shooting gallery carries its ducks over the waves to the left, and back over the heads of the gunmen. These shoot at tin until they see that one
/// duck has arms, and whenever that one is hidden. Whoever beats them gets the bear. Its origin is the middle of the upper run.
/// </summary>
public class Level29Helper : LevelHelper
{
    /// <summary>Of the chain, in metres: half of a run, the radius of its ends, and how much it rises between two crests.</summary>
    const float Half = 7.5f, Radius = 1.97f, Swell = 0.35f, End = MathF.PI * Radius, Length = 4 * Half + 2 * End;

    /// <summary>In metres: from crest to crest, half of one, and how far below the crests the board ends.</summary>
    const float Crests = 5, HalfCrest = 0.95f, Board = 2.7f;

    /// <summary>In metres a second.</summary>
    const float Speed = 2.2f;

    /// <summary>In game seconds: until they see whom they shoot at, and between two shots at tin.</summary>
    const float Doubt = 5, Leisure = 1.1f;

    /// <summary>In metres: how far they see him on his duck, on his own feet, and not at all; and how near they don't shoot at tin. They are here for the ducks.</summary>
    const float Sight = 11, Beside = 3.5f, Blind = 0.05f, Near = 2.5f;

    /// <summary>As <see cref="EnemyWeaponController.aimingSpeed"/>: whoever comes on foot is no game any more.</summary>
    const float Lazy = 140, Quick = 400;

    /// <summary>In degrees: so far their barrels may be off a duck.</summary>
    const float Off = 4;

    /// <summary>Of the bear, in game seconds and metres, and where it sits down, seen from his hip.</summary>
    const float FlightTime = 1, FlightHeight = 2.5f;
    static readonly Vector2 Lap = new(0.5f, -0.9f);

    /// <summary>The order of pictures behind him and before his duck.</summary>
    const int Behind = -30;

    /// <summary>In the order in which they come. The player sits on the first.</summary>
    public List<TinDuck> Ducks = [];
    public List<EnemyWeaponController> Gunmen = [];
    public List<Hanging> Prizes = [];
    public SpriteVisual? Bear;

    /// <summary>How far the first duck has come when the chain sets off, in metres of the upper run.</summary>
    public float Start = 3.1f;

    readonly Dictionary<EnemyWeaponController, double> _nextShots = [];
    float _way;
    bool _runs, _isSeen;

    /// <summary>The player has thrown in his coin.</summary>
    [SceneCall]
    public void SetOff() => _runs = true;

    protected override void OnStarted()
    {
        Begin();
        List<Collider> prizes = [];
        Prizes.ForEach(prize => prize.AllBelow(prizes));
        Ducks.ForEach(duck => duck.PassBehind(prizes));
        this.Listen<OnInGameRestartEvent>(_ => Begin());
        this.Listen<EnemyHealthChangedEvent>(_ => See());
        this.Listen<EnemyDeathEvent>(_ =>
        {
            if (!Gunmen.Exists(IsUp))
                Run(GiveBear());
        });
    }

    protected override void OnFixedStep()
    {
        if (!_runs)
            return;
        _way += Speed * Clock.Step;
        for (int i = 0; i < Ducks.Count; i++)
        {
            Vector2 at = Place(i);
            Ducks[i].MainRb.MoveTo(Object.Position + at);
            if (at.X > Half)
                Ducks[i].StandUp();
        }
    }

    protected override void OnFrame()
    {
        if (SController.Played == null)
            return;
        if (_way > Doubt * Speed || SPlayer.instance.weapons.state == SWeaponControllerState.shoot)
            See();
        float sight = _isSeen ? FindSight() : Blind;
        foreach (EnemyWeaponController gunman in Gunmen.Where(IsUp))
        {
            (gunman.attackRadius, gunman.aimingSpeed) = (sight, sight == Beside ? Quick : Lazy);
            if (!gunman.IsAttacking)
                ShootAtTin(gunman);
        }
    }

    static bool IsUp(EnemyWeaponController gunman) => gunman.Exists() && gunman.controller.condition == SCondition.alive;

    void Begin()
    {
        (_way, _runs, _isSeen) = (0, false, false);
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].MainRb.Object.Position = Object.Position + Place(i);
    }

    /// <summary>Seen from the origin.</summary>
    Vector2 Place(int duck)
    {
        float way = (Start + _way + duck * Length / Ducks.Count) % Length, half = way % (Length / 2);
        bool isBack = way >= Length / 2;
        Vector2 at = half < 2 * Half ? new(Half - half, Radius) : new Vector2(-Half, 0) + Radius * Geometry.Direction(90 + float.RadiansToDegrees((half - 2 * Half) / Radius));
        return (isBack ? -at : at) - new Vector2(0, Radius + (isBack || half > 2 * Half ? Swell : Swell * MathF.Cos(MathF.Tau * (at.X / Crests - 0.5f))));
    }

    float FindSight()
    {
        int ridden = Ducks.FindIndex(static duck => duck.IsMounted);
        if (ridden < 0)
            return Beside;
        Vector2 at = Place(ridden);
        return at.Y < -Board || at.Y > -Swell && MathF.Abs(MathF.IEEERemainder(at.X - Crests / 2, Crests)) > HalfCrest ? Sight : Blind;
    }

    void See()
    {
        if (_isSeen || !_runs)
            return;
        _isSeen = true;
        Gunmen.Find(IsUp)?.controller.stickStateController!.ShowDialogue(new(MFormat.Localize("Line.Gallery.0"), null, 10));
    }

    /// <summary>The nearest that he can aim at. Until the chain runs he only takes aim.</summary>
    void ShootAtTin(EnemyWeaponController gunman)
    {
        if (gunman is not { currentWeapon: { IsHeld: true } weapon, controller.isStunned: false })
            return;
        Vector2 eye = gunman.controller.GetLimb("spine2").GetTransform().Position;
        int side = SUtils.ToInt(gunman.controller.Orientation);
        SceneObject? target = Ducks.Where(static duck => !duck.IsDown && !duck.IsMounted).Select(static duck => duck.MainRb.Object)
            .Where(duck => (duck.Position.X - eye.X) * side > 0 && Vector2.Distance(duck.Position, eye) > Near).MinBy(duck => Vector2.Distance(duck.Position, eye));
        if (target == null)
            return;
        float way = Geometry.AngleOf(target.ToWorld(new(0, 0.5f)) - eye);
        gunman.noTrackAimAngle = side < 0 ? 180 - way : way;
        if (!_runs || MathF.Abs(Geometry.Turn(way - Geometry.AngleOf(weapon.shootPoint.Right))) > Off || Clock.Now < _nextShots.GetValueOrDefault(gunman))
            return;
        _nextShots[gunman] = Clock.Now + MRandom.Range(Leisure, 2 * Leisure);
        weapon.Shoot();
    }

    /// <summary>It comes by itself, and stays with him.</summary>
    IEnumerator<After> GiveBear()
    {
        Vector2 start = Bear!.Object.Position;
        Bear.Order = Behind;
        for (float time = 0; ; time += Clock.Delta)
        {
            float share = Math.Min(time / FlightTime, 1);
            Bear.Object.Position = Vector2.Lerp(start, FiguresBack!.Position + Lap, share) + new Vector2(0, 4 * share * (1 - share) * FlightHeight);
            yield return After.Frame;
        }
    }

    [Template("Prefabs/Scripts/Level29Helper")]
    static SceneObject Build() => new("Level29Helper") { new Level29Helper() };
}
