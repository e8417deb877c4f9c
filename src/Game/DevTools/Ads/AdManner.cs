namespace Mirevale.DevTools.Ads;

/// <summary>How he moves in a film.</summary>
public enum AdManner
{
    /// <summary>As before.</summary>
    None = 0,
    Runs = 1,
    Flies = 2,

    /// <summary>Gets up, if he lies.</summary>
    Stands = 3,
    Collapses = 4,

    /// <summary>With his weapon, to the right.</summary>
    Aims = 5,
    Shoots = 6,
}
