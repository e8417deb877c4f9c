namespace Mirevale.LevelObjects.Fairground;

/// <summary>Carries tin ducks to the left, over painted waves, and back below these. Its origin is the middle of the upper run.</summary>
public class DuckChain : Component
{
    /// <summary>In metres: half of a run, the radius of its ends, and how much it rises between two crests.</summary>
    const float HalfRunLength = 7.5f, EndRadius = 2.1f, WaveHeight = 0.35f, EndLength = MathF.PI * EndRadius, ChainLength = 4 * HalfRunLength + 2 * EndLength;

    /// <summary>In metres: from crest to crest, half of one, and how far below the crests the waves end.</summary>
    const float CrestSpacing = 5, HalfCrestWidth = 0.95f, BoardDepth = 2.7f;

    /// <summary>In metres a second.</summary>
    public float Speed = 1.5f;

    /// <summary>In the order in which they come.</summary>
    public List<TinDuck> Ducks = [];

    /// <summary>How far the first duck has come when the chain sets off, in metres of the upper run.</summary>
    public float StartDistance = 3.1f;

    /// <summary>All ducks stare at it; else they look where they swim.</summary>
    public SceneObject? Star;

    double _haltEndTime;

    /// <summary>In metres, since it set off.</summary>
    public float Distance { get; private set; }
    public bool IsMoving { get; private set; }

    [SceneCall]
    public void SetOff() => IsMoving = true;

    /// <summary>In real seconds: slow motion doesn't stretch it.</summary>
    public void Halt(float seconds) => _haltEndTime = Clock.UnpausedNow + seconds;

    public void ReturnToStart()
    {
        (Distance, IsMoving, _haltEndTime) = (0, false, 0);
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].TeleportTo(Object.Position + GetPosition(i));
    }

    /// <summary>Else a wave hides it.</summary>
    public bool IsVisible(TinDuck duck)
    {
        Vector2 position = GetPosition(Ducks.IndexOf(duck));
        return position.Y < -BoardDepth || position.Y > -WaveHeight && MathF.Abs(MathF.IEEERemainder(position.X - CrestSpacing / 2, CrestSpacing)) > HalfCrestWidth;
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].LookAt(Star?.Position ?? Ducks[i].MainRb.Object.Position + new Vector2(GetDistance(i) < ChainLength / 2 ? -1 : 1, 0));
    }

    protected override void OnFixedStep()
    {
        if (!IsMoving)
            return;
        if (Clock.UnpausedNow > _haltEndTime)
            Distance += Speed * Clock.Step;
        for (int i = 0; i < Ducks.Count; i++)
        {
            Vector2 position = GetPosition(i);
            Ducks[i].MainRb.MoveTo(Object.Position + position);
            if (position.X > HalfRunLength)
                Ducks[i].StandUp();
        }
    }

    float GetDistance(int duck) => (StartDistance + Distance + duck * ChainLength / Ducks.Count) % ChainLength;

    /// <summary>Seen from the origin.</summary>
    Vector2 GetPosition(int duck)
    {
        float distance = GetDistance(duck), half = distance % (ChainLength / 2);
        bool isLowerRun = distance >= ChainLength / 2;
        Vector2 position = half < 2 * HalfRunLength ? new(HalfRunLength - half, EndRadius) : new Vector2(-HalfRunLength, 0) + EndRadius * Geometry.Direction(90 + float.RadiansToDegrees((half - 2 * HalfRunLength) / EndRadius));
        return (isLowerRun ? -position : position) - new Vector2(0, EndRadius + (isLowerRun || half > 2 * HalfRunLength ? WaveHeight : WaveHeight * MathF.Cos(MathF.Tau * (position.X / CrestSpacing - 0.5f))));
    }

    [Template("Prefabs/LevelObjects/DuckChain")]
    static SceneObject Build() => new("DuckChain") { new DuckChain() };
}
