using Korvo.Audio;

namespace Mirevale.Effects.Bursts;

/// <summary>The music makes room for it.</summary>
public class ExplosionParticle : WorldParticle
{
    /// <summary>Of the blast that its template draws.</summary>
    internal const float ReferenceRadius = 6;

    public Particles Debris;

    readonly List<Particles> _layers = [];
    readonly ShaderValues _values = new();
    Sprite? _defaultDebrisSprite;

    /// <summary>As large as what it does: its ring reaches half as far. Nothing of it lies in the ground.</summary>
    public void Show(float radius, Sprite? debrisSprite)
    {
        Object.Scale = new(radius / ReferenceRadius);
        Debris.Sprite = debrisSprite ?? _defaultDebrisSprite;
        SetGroundHeight(Physics.Raycast(Object.Position, -Vector2.UnitY, radius, Layers.Set("ground"), out RayHit ground) ? ground.Point.Y : null);
    }

    protected override void OnCreated()
    {
        _defaultDebrisSprite = Debris.Sprite;
        Object.GetAllInChildren(_layers);
        foreach (Particles layer in _layers)
            layer.Values = _values;
        SetGroundHeight(null);
        base.OnCreated();
    }

    protected override void OnSummon()
    {
        base.OnSummon();
        AudioManager.Instance.DuckMusic();
    }

    void SetGroundHeight(float? height) => _values.Set("_Ground", height ?? float.MinValue);
}
