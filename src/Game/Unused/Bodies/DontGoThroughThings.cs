namespace Mirevale.Unused.Bodies;

/// <summary>Stops a body short of what it would have passed through between two physics steps.</summary>
public class DontGoThroughThings : Component
{
    /// <summary>What it is stopped by.</summary>
    public LayerSet layerMask;

    /// <summary>How far it is let into what it hit, as a share of its extent, so that the two really touch.</summary>
    public float skinWidth = 0.1f;

    Body _rb;
    Vector2 _previousPosition;
    float _partialExtent, _sqrMinimumExtent;

    /// <summary>For a body that was put elsewhere: it has passed nothing on the way.</summary>
    public void ResetDontGoThroughThings() => _previousPosition = _rb.Object.Position;

    protected override void OnCreated()
    {
        _rb = Get<Body>()!;
        Vector2 extents = Get<Collider>()!.Bounds.Size / 2;
        float minimumExtent = Math.Min(extents.X, extents.Y);
        _partialExtent = minimumExtent * (1 - skinWidth);
        _sqrMinimumExtent = minimumExtent * minimumExtent;
        ResetDontGoThroughThings();
    }

    protected override void OnFixedStep()
    {
        Vector2 movement = _rb.Object.Position - _previousPosition;
        if (!_rb.Kinematic && movement.LengthSquared() > _sqrMinimumExtent)
            StopShort(movement);
        ResetDontGoThroughThings();
    }

    void StopShort(Vector2 movement)
    {
        if (Physics.Raycast(_previousPosition, movement, movement.Length(), layerMask, out RayHit hit) && hit.Body != _rb)
            _rb.Object.Position = hit.Point - Geometry.Normalize(movement) * _partialExtent;
    }
}
