namespace Mirevale.Economy.Currencies;

public class CurrencyChangedArgs
{
    /// <summary>Whether the money flies to its counter, which only changes when it arrives.</summary>
    public bool SpawnParticles;

    public Vector2 ParticlesSpawnPosition;   // pixels; (0, 0) is the centre of the window
}
