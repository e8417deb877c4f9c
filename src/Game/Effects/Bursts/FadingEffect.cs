namespace Mirevale.Effects.Bursts;

/// <summary>Particles in one or more layers. When the last has faded, it goes back to its pool.</summary>
public class FadingEffect : PoolObject
{
    readonly List<Particles> _layers = [];

    /// <summary>Colours what is drawn white, until it has faded.</summary>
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
