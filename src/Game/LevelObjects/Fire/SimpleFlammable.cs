namespace Mirevale.LevelObjects.Fire;

/// <summary>Chars an object as it burns, and can turn it to ashes in the end.</summary>
public class SimpleFlammable : Component, IValidatable
{
    public FlammableComponent flammable;
    public Gradient burntGradient;   // blended over the original colours as the object burns; alpha is the strength
    public float colorBurnTime = 4;   // seconds of burning until completely charred, real time
    public bool destroyOnBurnt;
    public Template? destroyEffectTemplate;   // appears when the object has turned to ashes
    public Particles? Flames;   // visible while the object burns

    readonly List<SpriteVisual> _spriteRends = [];
    readonly List<Color> _startColors = [];

    public float burntProgress { get; private set; }   // 0 to 1; never decreases, even when the fire goes out

    public IEnumerable<string> Validate()
    {
        if (destroyOnBurnt && destroyEffectTemplate == null)
            yield return $"{nameof(destroyEffectTemplate)} is missing, but required by {nameof(destroyOnBurnt)}.";
    }

    protected override void OnCreated()
    {
        GetAllInChildren(_spriteRends, includeInactive: true);
        foreach (SpriteVisual sprite in _spriteRends)
            _startColors.Add(sprite.Color);
        flammable.OnFireStart.Add(() => Flames?.Play());
        flammable.OnFireStop.Add(() => Flames?.Stop());
        flammable.OnFireTick.Add(Scorch);
    }

    void Scorch()
    {
        burntProgress = Math.Clamp(burntProgress + Clock.RealDelta / colorBurnTime, 0, 1);
        Color burnt = burntGradient.Evaluate(burntProgress);
        for (int i = 0; i < _spriteRends.Count; i++)
            _spriteRends[i].Color = Color.Lerp(_startColors[i], burnt with { A = _startColors[i].A }, Math.Clamp(burnt.A, 0, 1));
        if (destroyOnBurnt && burntProgress >= 1)
            TurnToAshes();
    }

    void TurnToAshes()
    {
        FX.Particle(destroyEffectTemplate!.Path, Object.Position, 0, defaultPathPrefix: false);
        Object.Destroy();
    }
}
