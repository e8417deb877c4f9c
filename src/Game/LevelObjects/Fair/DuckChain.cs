namespace Mirevale.LevelObjects.Fair;

/// <summary>Carries tin ducks to the left, over painted waves, and back below these. Its origin is the middle of the upper run.</summary>
public class DuckChain : Component
{
    /// <summary>In metres: half of a run, the radius of its ends, and how much it rises between two crests.</summary>
    const float Half = 7.5f, Radius = 2.1f, Swell = 0.35f, End = MathF.PI * Radius, Length = 4 * Half + 2 * End;

    /// <summary>In metres: from crest to crest, half of one, and how far below the crests the waves end.</summary>
    const float Crests = 5, HalfCrest = 0.95f, Board = 2.7f;

    /// <summary>In metres a second.</summary>
    public float Speed = 1.5f;

    /// <summary>In the order in which they come.</summary>
    public List<TinDuck> Ducks = [];

    /// <summary>How far the first duck has come when the chain sets off, in metres of the upper run.</summary>
    public float Start = 3.1f;

    /// <summary>All ducks stare at it; else they look where they swim.</summary>
    public SceneObject? Star;

    double _haltsUntil;

    /// <summary>In metres, since it set off.</summary>
    public float Way { get; private set; }
    public bool Runs { get; private set; }

    [SceneCall]
    public void SetOff() => Runs = true;

    /// <summary>In real seconds: slow motion doesn't stretch it.</summary>
    public void Halt(float seconds) => _haltsUntil = Clock.UnpausedNow + seconds;

    public void GoBack()
    {
        (Way, Runs, _haltsUntil) = (0, false, 0);
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].Place(Object.Position + Place(i));
    }

    /// <summary>Else a wave hides it.</summary>
    public bool Shows(TinDuck duck)
    {
        Vector2 at = Place(Ducks.IndexOf(duck));
        return at.Y < -Board || at.Y > -Swell && MathF.Abs(MathF.IEEERemainder(at.X - Crests / 2, Crests)) > HalfCrest;
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].LookAt(Star?.Position ?? Ducks[i].MainRb.Object.Position + new Vector2(WayOf(i) < Length / 2 ? -1 : 1, 0));
    }

    protected override void OnFixedStep()
    {
        if (!Runs)
            return;
        if (Clock.UnpausedNow > _haltsUntil)
            Way += Speed * Clock.Step;
        for (int i = 0; i < Ducks.Count; i++)
        {
            Vector2 at = Place(i);
            Ducks[i].MainRb.MoveTo(Object.Position + at);
            if (at.X > Half)
                Ducks[i].StandUp();
        }
    }

    float WayOf(int duck) => (Start + Way + duck * Length / Ducks.Count) % Length;

    /// <summary>Seen from the origin.</summary>
    Vector2 Place(int duck)
    {
        float way = WayOf(duck), half = way % (Length / 2);
        bool isBack = way >= Length / 2;
        Vector2 at = half < 2 * Half ? new(Half - half, Radius) : new Vector2(-Half, 0) + Radius * Geometry.Direction(90 + float.RadiansToDegrees((half - 2 * Half) / Radius));
        return (isBack ? -at : at) - new Vector2(0, Radius + (isBack || half > 2 * Half ? Swell : Swell * MathF.Cos(MathF.Tau * (at.X / Crests - 0.5f))));
    }

    [Template("Prefabs/LevelObjects/DuckChain")]
    static SceneObject Build() => new("DuckChain") { new DuckChain() };
}
