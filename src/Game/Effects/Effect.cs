namespace Mirevale.Effects;

/// <summary>A pooled burst of particles that returns to its pool automatically.</summary>
public class Effect : PoolObject
{
    public float push_time = 3;   // seconds
    public Particles particle;
    public float direction_angle;   // degrees; the direction in which the particles fly if the object isn't rotated

    /// <summary>Places the effect and rotates it so its particles fly in the given direction.</summary>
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
