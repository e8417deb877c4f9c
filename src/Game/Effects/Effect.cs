namespace Mirevale.Effects;

/// <summary>A pooled burst of particles that returns to its pool on its own.</summary>
public class Effect : PoolObject
{
    public float push_time = 3;
    public Particles particle;
    public float direction_angle;   // degrees: where the particles fly if the object isn't rotated

    /// <summary>Rotates the effect so that its particles fly in this direction.</summary>
    public void SetPositionAndDirection(Vector2 position, Vector2 direction) =>
        (Object.Position, Object.Angle) = (position, Geometry.AngleOf(direction) - direction_angle);

    public override void OnPop()
    {
        base.OnPop();
        particle.Clear();
        particle.Play();
        this.Wait(Push, push_time);
    }
}
