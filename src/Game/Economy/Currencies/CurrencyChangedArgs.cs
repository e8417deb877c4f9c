namespace Mirevale.Economy.Currencies;

public class CurrencyChangedArgs
{
    /// <summary>Whether to show the money flying to its counter. The counter only updates when the money arrives.</summary>
    public bool SpawnParticles;

    public Vector2 ParticlesSpawnPosition;   // pixels; zero means the centre of the window
}
