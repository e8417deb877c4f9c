namespace Mirevale.LevelObjects.Fire;

/// <summary>Is charred while it burns, and may fall to ashes in the end.</summary>
public class SimpleFlammable : Component, IValidatable
{
    public FlammableComponent flammable;

    /// <summary>Over its burning, from 0 to 1. The alpha says how much of the colour is seen.</summary>
    public Gradient burntGradient;

    /// <summary>In real seconds: slow motion doesn't slow it.</summary>
    public float colorBurnTime = 4;
    public bool destroyOnBurnt;

    /// <summary>Left by what has burnt down.</summary>
    public Template? destroyEffectTemplate;

    /// <summary>Seen while it burns.</summary>
    public Particles? Flames;

    readonly List<SpriteVisual> _spriteRends = [];
    readonly List<Color> _startColors = [];

    /// <summary>0 to 1. It stays when the fire goes out.</summary>
    public float burntProgress { get; private set; }

    public IEnumerable<string> Validate()
    {
        if (destroyOnBurnt && destroyEffectTemplate == null)
            yield return $"{nameof(destroyEffectTemplate)} is missing: it burns down to nothing.";
    }

    protected override void OnCreated()
    {
        GetAllInChildren(_spriteRends, includeInactive: true);
        foreach (SpriteVisual sprite in _spriteRends)
            _startColors.Add(sprite.Color);
        flammable.OnFireStart.Add(() => Flames?.Play());
        flammable.OnFireStop.Add(() => Flames?.Stop());
        flammable.OnFireTick.Add(Char);
    }

    void Char()
    {
        burntProgress = Math.Clamp(burntProgress + Clock.RealDelta / colorBurnTime, 0, 1);
        Color burnt = burntGradient.At(burntProgress);
        for (int i = 0; i < _spriteRends.Count; i++)
            _spriteRends[i].Color = Color.Lerp(_startColors[i], burnt with { A = _startColors[i].A }, Math.Clamp(burnt.A, 0, 1));
        if (destroyOnBurnt && burntProgress >= 1)
            FallToAshes();
    }

    void FallToAshes()
    {
        FX.Particle(destroyEffectTemplate!.Path, Object.Position, 0, defaultPathPrefix: false);
        Object.Destroy();
    }
}
