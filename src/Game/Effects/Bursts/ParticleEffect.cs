namespace Mirevale.Effects.Bursts;

/// <summary>A kind of particle effect, and when it was last seen.</summary>
sealed class ParticleEffect(string resourcesTemplateName, float summonDelay)
{
    double _lastSummonTime = double.NegativeInfinity;

    public Template Template { get; } = Assets.Get<Template>(resourcesTemplateName)!;

    /// <summary>False if the last one was too short a time ago.</summary>
    public bool TrySummon(bool useDelay)
    {
        if (useDelay && Clock.Now < _lastSummonTime + summonDelay)
            return false;
        _lastSummonTime = Clock.Now;
        return true;
    }
}
