namespace Mirevale.Core.Bodies;

/// <summary>Changes a body's drag for a limited time, then restores it.</summary>
public class TPhysicsModifier : Component
{
    Body? _rigidbody;
    float _drag, _angularDrag,   // the original values
        _appliedDrag = float.NaN, _appliedAngularDrag = float.NaN;   // the values set by this component
    float _timer;   // seconds left

    public static void Apply(Body body, in PhysicsModifierInfo info) => (body.Get<TPhysicsModifier>() ?? body.Object.Add(new TPhysicsModifier())).Apply(info);

    public void Apply(in PhysicsModifierInfo info)
    {
        _rigidbody ??= Get<Body>();
        if (_rigidbody == null)
            return;
        DetectExternalChanges(_rigidbody);
        _timer = info.ResetTime ? info.Time : _timer + info.Time;
        _rigidbody.Drag = _appliedDrag = MathF.Max(info.DragFactor * _drag, info.MinDrag);
        _rigidbody.SpinDrag = _appliedAngularDrag = MathF.Max(info.AngularDragFactor * _angularDrag, info.MinAngularDrag);
    }

    public void Remove()
    {
        if (_rigidbody != null)
        {
            DetectExternalChanges(_rigidbody);
            (_rigidbody.Drag, _rigidbody.SpinDrag) = (_drag, _angularDrag);
        }
        Destroy();
    }

    protected override void OnFrame()
    {
        _timer -= Clock.Delta;
        if (_timer <= 0)
            Remove();
    }

    /// <summary>Checks whether other code has changed the drag in the meantime. If so, the new values count as the original ones.</summary>
    void DetectExternalChanges(Body body)
    {
        if (body.Drag != _appliedDrag)
            _drag = body.Drag;
        if (body.SpinDrag != _appliedAngularDrag)
            _angularDrag = body.SpinDrag;
    }
}
