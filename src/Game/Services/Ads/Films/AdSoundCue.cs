namespace Mirevale.Services.Ads.Films;

public class AdSoundCue
{
    public float Time;   // seconds from the start

    /// <summary>The sound to play. If null, the figure fires its weapon, which has its own sound.</summary>
    public AudioInfoSO? Sound;
}
