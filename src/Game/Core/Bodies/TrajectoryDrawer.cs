namespace Mirevale.Core.Bodies;

/// <summary>Shows the path a projectile would take.</summary>
public class TrajectoryDrawer : Component
{
    public LineVisual _line;   // in world space
    public int _pointCount = 30;
    public float _simulationDeltaTime = 0.05f;   // seconds between points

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
        (_line.InWorldSpace, _line.Enabled) = (true, false);
    }

    protected override void OnEnabled() => _line.Enabled = true;

    protected override void OnDisabled() => _line.Enabled = false;
}
