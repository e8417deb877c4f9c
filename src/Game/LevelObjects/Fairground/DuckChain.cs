namespace Mirevale.LevelObjects.Fairground;

/// <summary>Carries tin ducks to the left above painted waves and back to the right below them. The origin is the centre of the upper run.</summary>
public class DuckChain : Component
{
    const float HalfRunLength = 7.5f, EndRadius = 2.1f, WaveHeight = 0.35f, EndLength = MathF.PI * EndRadius, ChainLength = 4 * HalfRunLength + 2 * EndLength;   // metres
    const float CrestSpacing = 5,   // metres between wave crests
        HalfCrestWidth = 0.95f,   // metres
        BoardDepth = 2.7f;   // metres from the crests to the bottom of the painted waves

    public float Speed = 1.5f;   // m/s
    public List<TinDuck> Ducks = [];   // each rides ahead of the previous one
    public float StartDistance = 3.1f;   // metres the first duck has already travelled along the upper run at the start
    public SceneObject? LookTarget;   // if set, all ducks stare at this object

    double _haltEndTime;

    public float Distance { get; private set; }   // metres the chain has moved since the start
    public bool IsMoving { get; private set; }

    [SceneCall]
    public void SetOff() => IsMoving = true;

    /// <summary>Stops the chain for the given number of seconds (real time).</summary>
    public void Halt(float seconds) => _haltEndTime = Clock.UnpausedNow + seconds;

    public void ReturnToStart()
    {
        (Distance, IsMoving, _haltEndTime) = (0, false, 0);
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].TeleportTo(Object.Position + GetPosition(i));
    }

    /// <summary>Returns whether the duck is visible, i.e. not behind a painted wave.</summary>
    public bool IsVisible(TinDuck duck)
    {
        Vector2 position = GetPosition(Ducks.IndexOf(duck));
        return position.Y < -BoardDepth || position.Y > -WaveHeight && MathF.Abs(MathF.IEEERemainder(position.X - CrestSpacing / 2, CrestSpacing)) > HalfCrestWidth;
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < Ducks.Count; i++)
            Ducks[i].LookAt(LookTarget?.Position ?? Ducks[i].MainRb.Object.Position + new Vector2(GetDistance(i) < ChainLength / 2 ? -1 : 1, 0));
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

    float GetDistance(int duckIndex) => (StartDistance + Distance + duckIndex * ChainLength / Ducks.Count) % ChainLength;

    /// <summary>Returns a duck's position relative to the origin.</summary>
    Vector2 GetPosition(int duckIndex)
    {
        float distance = GetDistance(duckIndex), runDistance = distance % (ChainLength / 2);
        bool isLowerRun = distance >= ChainLength / 2;
        Vector2 position = runDistance < 2 * HalfRunLength ? new(HalfRunLength - runDistance, EndRadius) : new Vector2(-HalfRunLength, 0) + EndRadius * Geometry.Direction(90 + float.RadiansToDegrees((runDistance - 2 * HalfRunLength) / EndRadius));
        return (isLowerRun ? -position : position) - new Vector2(0, EndRadius + (isLowerRun || runDistance > 2 * HalfRunLength ? WaveHeight : WaveHeight * MathF.Cos(MathF.Tau * (position.X / CrestSpacing - 0.5f))));
    }

    [Template("Prefabs/LevelObjects/DuckChain")]
    static SceneObject Build() => new("DuckChain") { new DuckChain() };
}
