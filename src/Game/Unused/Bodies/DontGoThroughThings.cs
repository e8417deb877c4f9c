namespace Mirevale.Unused.Bodies;

/// <summary>Keeps a fast body from passing through obstacles between physics steps.</summary>
public class DontGoThroughThings : Component
{
    public LayerSet layerMask;   // the layers of obstacles
    public float skinWidth = 0.1f;   // how far the body can overlap an obstacle, as a fraction of the body's size

    Body _rb;
    Vector2 _previousPosition;
    float _partialExtent, _sqrMinimumExtent;

    /// <summary>Resets the previous position. Call this after teleporting the body, so obstacles along the way don't stop it.</summary>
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
            StopAtObstacle(movement);
        ResetDontGoThroughThings();
    }

    void StopAtObstacle(Vector2 movement)
    {
        if (Physics.Raycast(_previousPosition, movement, movement.Length(), layerMask, out RayHit hit) && hit.Body != _rb)
            _rb.Object.Position = hit.Point - Geometry.Normalize(movement) * _partialExtent;
    }
}
