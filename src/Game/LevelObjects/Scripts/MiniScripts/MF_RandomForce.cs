namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Applies a random force and torque to its body.</summary>
public class MF_RandomForce : MiniFunction_Rigidbody
{
    public ValueRef<ValueRangeFloat> _force = new();
    public ValueRef<ValueRangeFloat> _angle = new();   // degrees; 0 is right
    public bool _isWorldSpace = true;   // if false, the angle is relative to the body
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
