namespace Mirevale.Core.Bodies;

/// <summary>Changes the drag of the body on its object, and gives it its own back when the time is over.</summary>
public class TPhysicsModifier : Component
{
    Body? _rigidbody;
    float _drag, _angularDrag, _timer;

    public static void Apply(Body body, in PhysicsModifierInfo info) => (body.Get<TPhysicsModifier>() ?? body.Object.Add(new TPhysicsModifier())).Apply(info);

    public void Apply(in PhysicsModifierInfo info)
    {
        if (_rigidbody == null)
        {
            if (Get<Body>() is not { } body)
                return;
            (_rigidbody, _drag, _angularDrag) = (body, body.Drag, body.SpinDrag);
        }
        _timer = info.ResetTime ? info.Time : _timer + info.Time;
        _rigidbody.Drag = MathF.Max(info.DragFactor * _drag, info.MinDrag);
        _rigidbody.SpinDrag = MathF.Max(info.AngularDragFactor * _angularDrag, info.MinAngularDrag);
    }

    public void Remove()
    {
        if (_rigidbody != null)
            (_rigidbody.Drag, _rigidbody.SpinDrag) = (_drag, _angularDrag);
        Destroy();
    }

    protected override void OnFrame()
    {
        _timer -= Clock.Delta;
        if (_timer <= 0)
            Remove();
    }
}
