using Korvo.Audio;

namespace Mirevale.Effects.Bursts;

/// <summary>Shows an explosion and briefly turns the music down.</summary>
public class ExplosionParticle : WorldParticle
{
    internal const float ReferenceRadius = 6;   // metres; the radius the template is designed for

    public Particles Debris;

    readonly List<Particles> _layers = [];
    readonly ShaderValues _values = new();
    Sprite? _defaultDebrisSprite;

    /// <summary>Scales the explosion to its damage radius, and hides the part of it that would be below ground.</summary>
    public void Show(float radius, Sprite? debrisSprite)
    {
        Object.Scale = new(radius / ReferenceRadius);
        Debris.Sprite = debrisSprite ?? _defaultDebrisSprite;
        SetGroundHeight(Physics.Raycast(Object.Position, -Vector2.UnitY, radius, Layers.CreateSet("ground"), out RayHit ground) ? ground.Point.Y : null);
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
