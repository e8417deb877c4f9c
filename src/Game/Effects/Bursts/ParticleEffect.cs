namespace Mirevale.Effects.Bursts;

/// <summary>The template of a particle effect, and when it was last used.</summary>
sealed class ParticleEffect(string resourcesTemplateName, float summonDelay)
{
    double _lastSummonTime = double.NegativeInfinity;

    public Template Template { get; } = Assets.Get<Template>(resourcesTemplateName)!;

    /// <summary>Returns whether the effect can play now. With `useDelay`, it can't if the previous one was only a moment ago.</summary>
    public bool TrySummon(bool useDelay)
    {
        if (useDelay && Clock.Now < _lastSummonTime + summonDelay)
            return false;
        _lastSummonTime = Clock.Now;
        return true;
    }
}
