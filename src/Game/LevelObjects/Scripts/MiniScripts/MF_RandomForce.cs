namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Kicks it.</summary>
public class MF_RandomForce : MiniFunction_Rigidbody
{
    public ValueRef<ValueRangeFloat> _force = new();

    /// <summary>In degrees: 0 is to the right.</summary>
    public ValueRef<ValueRangeFloat> _angle = new();

    /// <summary>Or along the body's own axes.</summary>
    public bool _isWorldSpace = true;
    public ForceKind _mode = ForceKind.Impulse;
    public ValueRef<ValueRangeFloat> _torque = new();

    protected override void InvokeOnRigidbody(Body body)
    {
        Vector2 force = Geometry.Direction(GetRandomValue(_angle)) * GetRandomValue(_force);
        if (_isWorldSpace)
            body.AddForce(force, _mode);
        else
            body.AddLocalForce(force, _mode);
        body.AddTorque(GetRandomValue(_torque), _mode);
    }

    static float GetRandomValue(ValueRef<ValueRangeFloat> range) => range.Value?.Value ?? 0;
}
