namespace Mirevale.Effects.Bursts;

/// <summary>A pooled effect made of one or more particle layers. Returns to its pool once all particles have faded.</summary>
public class FadingEffect : PoolObject
{
    readonly List<Particles> _layers = [];

    /// <summary>Tints the effect until it returns to its pool.</summary>
    public void Tint(Color color)
    {
        foreach (Particles layer in _layers)
            layer.Color = color;
    }

    public override void OnPop()
    {
        base.OnPop();
        Tint(Color.White);
        foreach (Particles layer in _layers)
        {
            layer.Clear();
            layer.Play();
        }
    }

    protected override void OnCreated() => Object.GetAllInChildren(_layers);

    protected override void OnFrame()
    {
        if (_layers.TrueForAll(static layer => !layer.Emits && layer.LiveParticles.IsEmpty))
            Push();
    }
}
