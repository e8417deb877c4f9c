using Korvo.Audio;

namespace Mirevale.Effects.Bursts;

/// <summary>The music makes room for it.</summary>
public class ExplosionParticle : WorldParticle
{
    /// <summary>Of the blast that its template draws.</summary>
    internal const float UsualRadius = 6;

    public Particles Scraps;

    readonly List<Particles> _layers = [];
    readonly ShaderValues _values = new();
    Sprite? _usualScrap;

    /// <summary>As large as what it does: its ring reaches half as far. Nothing of it lies in the ground.</summary>
    public void Show(float radius, Sprite? scrap)
    {
        Object.Scale = new(radius / UsualRadius);
        Scraps.Sprite = scrap ?? _usualScrap;
        StandOn(Physics.Raycast(Object.Position, -Vector2.UnitY, radius, Layers.Set("ground"), out RayHit ground) ? ground.Point.Y : null);
    }

    protected override void OnCreated()
    {
        _usualScrap = Scraps.Sprite;
        Object.GetAllInChildren(_layers);
        foreach (Particles layer in _layers)
            layer.Values = _values;
        StandOn(null);
        base.OnCreated();
    }

    protected override void OnSummon()
    {
        base.OnSummon();
        AudioManager.Instance.SinkMusic();
    }

    void StandOn(float? ground) => _values.Set("_Ground", ground ?? float.MinValue);
}
