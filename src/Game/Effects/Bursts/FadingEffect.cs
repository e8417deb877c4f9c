namespace Mirevale.Effects.Bursts;

/// <summary>A pooled effect with one or more layers of particles. Returns to its pool when the last one has faded.</summary>
public class FadingEffect : PoolObject
{
    readonly List<Particles> _layers = [];

    /// <summary>Colours the white parts of the effect until it returns to its pool.</summary>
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
        if (_layers.TrueForAll(static layer => !layer.Emits && layer.Live.IsEmpty))
            Push();
    }
}
