namespace Mirevale.Economy.Currencies;

public class CurrencyChangedArgs
{
    /// <summary>Whether to show the money flying to its counter. The counter only updates when it arrives.</summary>
    public bool SpawnParticles;

    public Vector2 ParticlesSpawnPosition;   // pixels; zero stands for the centre of the window
}
