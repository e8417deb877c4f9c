namespace Mirevale.Effects;

/// <summary>A burst of particles for whoever takes it from the pool. It goes back by itself.</summary>
public class Effect : PoolObject
{
    public float push_time = 3;
    public Particles particle;

    /// <summary>Of its particles, as they fly while it isn't turned.</summary>
    public float direction_angle;

    /// <summary>Turns it so that its particles fly that way.</summary>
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
