namespace Mirevale.Services.Ads.Films;

/// <summary>What is heard in a film.</summary>
public class AdSoundCue
{
    /// <summary>Seconds from its beginning.</summary>
    public float At;

    /// <summary>None if he fires his weapon then: that has its own.</summary>
    public AudioInfoSO? Sound;
}
