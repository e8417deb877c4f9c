namespace Mirevale.Services.Ads.Films;

/// <summary>What stands in a film, and where it stood before anything happened.</summary>
public class AdProp
{
    /// <summary>As levels place it.</summary>
    public string Template;
    public Vector2 At;

    /// <summary>What is seen when it breaks.</summary>
    public string Burst = "";

    /// <summary>Else he is drawn before it.</summary>
    public bool IsInFront;
}
