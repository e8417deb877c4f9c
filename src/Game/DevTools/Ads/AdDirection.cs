namespace Mirevale.DevTools.Ads;

/// <summary>What he does or suffers from one moment to another, or what becomes of a part of the set. Whatever is left out is up to physics.</summary>
public class AdDirection
{
    /// <summary>Seconds from the film's beginning. Without an end it happens once.</summary>
    public float At, Until;

    public AdManner Manner;

    /// <summary>That he plays or strives for.</summary>
    public string Clip = "";

    /// <summary>In metres a second.</summary>
    public float? SpeedX, SpeedY;

    /// <summary>In degrees, of his trunk at the end; 0 is upright. He turns the shorter way.</summary>
    public float? Angle;

    /// <summary>Where his chest is put at the beginning.</summary>
    public Vector2? Place;

    /// <summary>He trembles, so many metres to either side.</summary>
    public float Shake;

    /// <summary>By its number among the parts of the set. All below is about it.</summary>
    public int? Part;

    /// <summary>It is held there, seen from the ground below his chest, and then let go.</summary>
    public Vector2? Beside;

    /// <summary>It falls on his head from so high, and stays on it, so far above his neck.</summary>
    public float? Hat;
    public float HatHeight = 0.26f;
    public bool Breaks;

    /// <summary>It comes off what it hangs on.</summary>
    public bool Loosens;
}
