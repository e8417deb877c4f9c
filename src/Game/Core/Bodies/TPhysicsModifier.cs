namespace Mirevale.Core.Bodies;

/// <summary>Changes the drag of the body on its object, and gives it its own back when the time is over.</summary>
public class TPhysicsModifier : Component
{
    Body? _rigidbody;

    /// <summary>The body's own, and what this has made of it.</summary>
    float _drag, _angularDrag, _changedDrag = float.NaN, _changedAngularDrag = float.NaN;
    float _timer;

    public static void Apply(Body body, in PhysicsModifierInfo info) => (body.Get<TPhysicsModifier>() ?? body.Object.Add(new TPhysicsModifier())).Apply(info);

    public void Apply(in PhysicsModifierInfo info)
    {
        _rigidbody ??= Get<Body>();
        if (_rigidbody == null)
            return;
        DetectExternalChanges(_rigidbody);
        _timer = info.ResetTime ? info.Time : _timer + info.Time;
        _rigidbody.Drag = _changedDrag = MathF.Max(info.DragFactor * _drag, info.MinDrag);
        _rigidbody.SpinDrag = _changedAngularDrag = MathF.Max(info.AngularDragFactor * _angularDrag, info.MinAngularDrag);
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

    /// <summary>What somebody else has set meanwhile is the body's own from then on.</summary>
    void DetectExternalChanges(Body body)
    {
        if (body.Drag != _changedDrag)
            _drag = body.Drag;
        if (body.SpinDrag != _changedAngularDrag)
            _angularDrag = body.SpinDrag;
    }
}
