namespace Mirevale.Services.Ads.Films;

/// <summary>A prop in an ad, and its position at the start.</summary>
public class AdProp
{
    public string Template;   // a level object
    public Vector2 At;
    public string Burst = "";   // the particle effect when it breaks
    public bool IsInFront;   // of the figure
}
