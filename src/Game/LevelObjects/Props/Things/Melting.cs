using Mirevale.LevelObjects.Fire;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Shrinks while it is in a fire, until nothing is left of it.</summary>
public class Melting : Component
{
    /// <summary>In game seconds of fire.</summary>
    const float Time = 3;

    /// <summary>A share of its size; then the last of it is gone.</summary>
    const float Smallest = 0.25f;

    public FlammableComponent Flammable;

    /// <summary>Run down it.</summary>
    public Particles Drops;

    Vector2 _size;

    protected override void OnCreated()
    {
        _size = Object.Scale;
        Flammable.OnFireStart.Add(Drops.Play);
        Flammable.OnFireStop.Add(Drops.Stop);
        Flammable.OnFireTick.Add(Melt);
    }

    void Melt()
    {
        Object.Scale -= _size * (Clock.Delta * (1 - Smallest) / Time);
        if (Object.Scale.Y > _size.Y * Smallest)
            return;
        FX.Particle("Snow", Object.Position, 0);
        Object.Destroy();
    }
}
