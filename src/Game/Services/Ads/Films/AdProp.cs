namespace Mirevale.Services.Ads.Films;

/// <summary>A prop in an ad, with its initial position.</summary>
public class AdProp
{
    public string Template;   // the name of a level object
    public Vector2 Position;
    public string BreakEffect = "";   // the particle effect shown when the prop breaks
    public bool IsInFront;   // drawn in front of the figure
}
