namespace Mirevale.Services.Ads.Films;

/// <summary>A sound in an ad.</summary>
public class AdSoundCue
{
    public float At;   // seconds from the start

    /// <summary>If null, the figure fires its weapon, with the weapon's own sound.</summary>
    public AudioInfoSO? Sound;
}
