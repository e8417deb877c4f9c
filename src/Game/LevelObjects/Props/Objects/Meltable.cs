using Mirevale.LevelObjects.Fire;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Shrinks while it is in a fire, until nothing is left of it.</summary>
public class Meltable : Component
{
    /// <summary>In game seconds of fire.</summary>
    const float MeltTime = 3;

    /// <summary>A share of its size; then the last of it is gone.</summary>
    const float MinScale = 0.25f;

    public FlammableComponent Flammable;

    /// <summary>Run down it.</summary>
    public Particles DripParticles;

    Vector2 _initialScale;

    protected override void OnCreated()
    {
        _initialScale = Object.Scale;
        Flammable.OnFireStart.Add(DripParticles.Play);
        Flammable.OnFireStop.Add(DripParticles.Stop);
        Flammable.OnFireTick.Add(Melt);
    }

    void Melt()
    {
        Object.Scale -= _initialScale * (Clock.Delta * (1 - MinScale) / MeltTime);
        if (Object.Scale.Y > _initialScale.Y * MinScale)
            return;
        FX.Particle("Snow", Object.Position, 0);
        Object.Destroy();
    }
}
