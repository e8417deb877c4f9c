using Mirevale.Gameplay;
using Mirevale.LevelObjects.Loose;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>A slab of an old temple that goes for a walk as soon as somebody lies behind it: whoever keeps pace has cover, and for stragglers it waits. At the end of its way it trips and becomes a bridge. Its origin is the ground under it.</summary>
public class WalkingSlab : Component, IDamagable
{
    const float Width = 1.2f, Height = 3.4f, FootHeight = 0.12f;

    /// <summary>In metres: so near somebody has to be, and so low.</summary>
    const float Near = 5, Low = 2;

    /// <summary>In metres a second: whoever is faster is still tumbling.</summary>
    const float Calm = 2;

    /// <summary>In game seconds.</summary>
    const float WakingTime = 1, FallTime = 0.8f, BlinkTime = 0.15f;

    /// <summary>Metres for each two steps, how long and how high they are, and by how many degrees it sways.</summary>
    const float Pace = 1.1f, Stride = 0.16f, Lift = 0.14f, Sway = 1.6f;

    /// <summary>In metres a second.</summary>
    public float Speed = 1.3f;

    /// <summary>Where it takes a breath, for so many seconds of the game, and where it trips.</summary>
    public float RestAt, RestTime = 2, TripAt;
    public SceneEvent OnTrip = new();

    /// <summary>From when it wakes until it trips.</summary>
    public Cover Cover;
    public Body Body;
    public SceneObject Stone, Resting, Startled;
    public SceneObject[] Feet = [];
    public AudioSource Grinding, Thud;

    Routine? _stroll;
    float _way;
    bool _rests;
    double _blinksUntil;

    /// <summary>It only shuts its eyes.</summary>
    public void TakeDamage(DamageArgs args) => _blinksUntil = Clock.Now + BlinkTime;

    protected override void OnStarted()
    {
        Begin();
        this.Listen<OnInGameRestartEvent>(_ => Begin());
    }

    protected override void OnFrame()
    {
        Resting.Active = !Startled.Active && (_rests || Clock.Now < _blinksUntil);
        float phase = _way / Pace * MathF.Tau;
        Stone.LocalAngle = Sway * MathF.Sin(phase);
        for (int i = 0; i < Feet.Length; i++, phase += MathF.PI)
            Feet[i].LocalPosition = new((i - 0.5f) * 0.4f - Stride * MathF.Cos(phase), Lift * Math.Max(0, MathF.Sin(phase)));
    }

    void Begin()
    {
        _stroll?.Stop();
        Grinding.Stop();
        (_way, _rests, Startled.Active, Cover.Enabled) = (0, true, false, false);
        _stroll = Run(Stroll());
    }

    IEnumerator<After> Stroll()
    {
        yield return After.True(HasCompany);
        (_rests, Cover.Enabled) = (false, true);
        yield return After.Seconds(WakingTime);
        for (Grinding.Play(); Object.Position.X < RestAt;)
            yield return Walk();
        Grinding.Stop();
        _rests = true;
        yield return After.Seconds(RestTime);
        _rests = false;
        for (Grinding.Play(); Object.Position.X < TripAt;)
            yield return Walk();
        Grinding.Stop();
        (Startled.Active, Cover.Enabled) = (true, false);
        OnTrip.Invoke();
        (Vector2 start, Vector2 end) = (Object.Position, Object.Position + new Vector2(Width / 2, -Width / 2));
        for (float t = 0; t < 1; t = Math.Min(1, t + Clock.Step / FallTime))
            yield return Tip(t * t);
        yield return Tip(1);
        Thud.Play();

        After Tip(float share)
        {
            Body.MoveTo(Vector2.Lerp(start, end, share));
            Body.TurnTo(-90 * share);
            return After.Step;
        }
    }

    After Walk()
    {
        _rests = SController.Played is { } figure && figure.GetCurrentRootT().Position.X < Object.Position.X - Near;
        if (_rests)
            return After.Step;
        float way = Speed * Clock.Step;
        _way += way;
        Body.MoveTo(Object.Position + new Vector2(way, 0));
        return After.Step;
    }

    bool HasCompany() =>
        SController.Played is { IsFree: true } figure && figure.physicsController.GetRootVelocity().Length() < Calm
        && figure.GetCurrentRootT().Position - Object.Position is { X: > -Near and < 0, Y: < Low };

    [Template("Prefabs/LevelObjects/WalkingSlab")]
    static SceneObject Build()
    {
        var slab = new WalkingSlab
        {
            Cover = new() { Middle = new(0, 2) }, Body = new() { Kinematic = true }, Feet = [Foot(), Foot()], Grinding = LevelParts.Sound("Audio/Level#rumble"), Thud = LevelParts.Sound("Audio/Level#gate"),
            Resting = new("rest") { LevelParts.Picture("Props/slab#rest", -19) }, Startled = new("oops") { LevelParts.Picture("Props/slab#oops", -18) },
        };
        slab.Grinding.Loop = true;
        slab.Stone = new("stone", at: new(0, FootHeight)) { LevelParts.Picture("Props/slab#slab", -20), slab.Resting, slab.Startled };
        return new("WalkingSlab")
        {
            slab, slab.Cover, slab.Body, new StartsOver(), LevelParts.ImpactSound("Brick"), slab.Grinding, slab.Thud, new Collider(Shape.Box(Width, Height, new(0, Height / 2 + FootHeight))), slab.Feet[0], slab.Feet[1], slab.Stone,
        };
    }

    static SceneObject Foot() => new("foot") { LevelParts.Picture("Props/slab#foot", -39) };
}
