using Mirevale.LevelObjects.Fire;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Makes an object shrink while it is on fire, until nothing is left.</summary>
public class Meltable : Component
{
    const float MeltTime = 3;   // seconds in a fire until the object is gone
    const float MinScale = 0.25f;   // fraction of its initial size at which the object disappears

    public FlammableComponent Flammable;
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
