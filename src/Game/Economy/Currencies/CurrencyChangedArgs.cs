namespace Mirevale.Economy.Currencies;

public class CurrencyChangedArgs
{
    /// <summary>The gain flies to its counter, which changes when it arrives.</summary>
    public bool SpawnParticles;

    /// <summary>In pixels; at (0, 0) it is the middle of the window.</summary>
    public Vector2 ParticlesSpawnPosition;
}
