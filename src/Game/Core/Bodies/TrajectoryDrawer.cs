namespace Mirevale.Core.Bodies;

/// <summary>Shows the arc that something would fly, for as long as it is enabled.</summary>
public class TrajectoryDrawer : Component
{
    /// <summary>Its points are places in the world.</summary>
    public LineVisual _line;
    public int _pointCount = 30;

    /// <summary>In seconds, from point to point.</summary>
    public float _simulationDeltaTime = 0.05f;

    public TrajectoryDrawer() => Enabled = false;

    public void Enable(bool enable) => Enabled = enable;

    public void Set(Vector2 origin, Vector2 velocity)
    {
        foreach (ref Vector2 point in _line.Points.AsSpan())
        {
            point = origin;
            origin += (velocity + Physics.Gravity * _simulationDeltaTime / 2) * _simulationDeltaTime;
            velocity += Physics.Gravity * _simulationDeltaTime;
        }
    }

    protected override void OnCreated()
    {
        _line.Points = new Vector2[_pointCount];
        (_line.InWorld, _line.Enabled) = (true, false);
    }

    protected override void OnEnabled() => _line.Enabled = true;

    protected override void OnDisabled() => _line.Enabled = false;
}
