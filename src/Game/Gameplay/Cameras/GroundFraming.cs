using Mirevale.LevelObjects.Fluids;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Raises the view if its lower part would only show earth, walls or water. Leaves it where it is if players can fall out of it.</summary>
class GroundFraming
{
    /// <summary>The height of the ground in a raised view, relative to the view height. The buttons cover most of it.</summary>
    public const float GroundRatio = 0.25f;

    const int Columns = 32;   // where the ground is measured, evenly spaced across the view
    const float MeasureInterval = 0.1f;   // seconds
    const float ReachAbove = 3,   // metres above the target where the search for ground starts
        MaxHillHeight = 60;   // metres above that point
    const float LowerTime = 0.4f, RaiseTime = 1.2f;   // seconds; lowering is faster, so players immediately see where they can fall

    static readonly LayerSet ZoneLayer = Layers.CreateSet("zone");

    readonly RayHit[] _hits = new RayHit[16];
    float _ground, _groundVelocity, _strength, _strengthVelocity, _untilMeasured;
    bool _isStarted;

    /// <summary>The height of the lowest ground or water in view, or null if the target can fall out of view.</summary>
    public float? LowestGround { get; private set; }

    /// <summary>Must be called every frame. <paramref name="view"/> is the view before <see cref="Raise"/>.</summary>
    public void Update(Vector2 target, Box view, float delta)
    {
        if ((_untilMeasured -= delta) <= 0)
            (_untilMeasured, LowestGround) = (MeasureInterval, FindLowestGround(target, view));
        float ground = LowestGround ?? _ground, strength = LowestGround == null ? 0 : 1;
        if (!_isStarted)
            (_isStarted, _ground, _strength) = (true, ground, strength);
        _ground = DampedSpring.MoveTowards(ref _groundVelocity, _ground, ground, ground < _ground ? LowerTime : RaiseTime, delta);
        _strength = DampedSpring.MoveTowards(ref _strengthVelocity, _strength, strength, strength < _strength ? LowerTime : RaiseTime, delta);
    }

    public Vector2 Raise(Vector2 middle, float size) => middle + new Vector2(0, _strength * MathF.Max(0, _ground + size * (1 - 2 * GroundRatio) - middle.Y));

    float? FindLowestGround(Vector2 target, Box view)
    {
        float lowest = target.Y - CameraFollow.FeetOffset;
        bool wasEmpty = false;
        for (int i = 0; i < Columns; i++)
        {
            float? ground = FindGround(new(float.Lerp(view.Low.X, view.High.X, (float)i / (Columns - 1)), target.Y + ReachAbove), view.Low.Y);
            if (ground == null && wasEmpty)   // a single gap could be a seam
                return null;
            wasEmpty = ground == null;
            lowest = MathF.Min(lowest, ground ?? lowest);
        }
        return lowest;
    }

    /// <summary>Returns the height of the lowest ground below a point, or of the water above it. Returns null if there's neither in view.</summary>
    float? FindGround(Vector2 origin, float bottom)
    {
        Vector2 up = new(0, 1);
        float depth = origin.Y - bottom;
        int count = Physics.RaycastAll(origin, -up, depth, ZoneLayer, _hits, includeTriggers: true);
        for (int i = 0; i < count; i++)
            if (_hits[i].Collider.Object.Get<Water>() != null)
                return _hits[i].Point.Y;
        count = Physics.RaycastAll(origin, -up, depth, AutoFraming.GroundLayers, _hits);
        float ground = count == 0 ? origin.Y : _hits[count - 1].Point.Y;
        if (Physics.Raycast(origin with { Y = bottom }, up, depth, AutoFraming.GroundLayers, out RayHit underside))   // platforms and roofs are measured at their underside
            return MathF.Min(ground, underside.Point.Y);
        return count > 0 || Physics.Raycast(origin + MaxHillHeight * up, -up, MaxHillHeight, AutoFraming.GroundLayers, out _) ? ground : null;
    }
}
