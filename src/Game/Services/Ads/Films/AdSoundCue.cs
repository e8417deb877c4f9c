namespace Mirevale.Services.Ads.Films;

/// <summary>A sound in an ad.</summary>
public class AdSoundCue
{
    public float At;   // seconds from the start

    /// <summary>The sound to play. If null, the figure fires its weapon, which has its own sound.</summary>
    public AudioInfoSO? Sound;
}
