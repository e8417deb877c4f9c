using Mirevale.Core.Values;

namespace Mirevale.LevelObjects.Machines;

/// <summary>Kicks its body each time it is switched on.</summary>
public class RandomForceOnActivate : Component
{
    public ValueRef<ValueRangeFloat> _force;

    /// <summary>In degrees: 0 is to the right.</summary>
    public ValueRef<ValueRangeFloat> _angle;

    /// <summary>Or along the body's own axes.</summary>
    public bool _isWorldSpace = true;
    public ForceKind _mode = ForceKind.Impulse;

    protected override void OnEnabled()
    {
        Vector2 force = Geometry.Direction(_angle.Value!.Value) * _force.Value!.Value;
        var body = Get<Body>()!;
        if (_isWorldSpace)
            body.Push(force, _mode);
        else
            body.PushOwn(force, _mode);
    }
}
