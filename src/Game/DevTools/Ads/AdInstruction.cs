namespace Mirevale.DevTools.Ads;

/// <summary>An instruction for the figure or for a part of the set in an ad. Anything left unspecified is up to physics.</summary>
public class AdInstruction
{
    /// <summary>When the instruction starts and ends, in seconds since the start of the film. If `Until` is omitted, the instruction is carried out only once.</summary>
    public float At, Until;

    public AdAction Manner;
    public string Clip = "";   // animation clip to play, or empty for none
    public float? SpeedX, SpeedY;   // m/s

    /// <summary>The angle the figure's torso reaches by the end of the instruction, in degrees: 0 is upright. The torso turns in the shorter direction.</summary>
    public float? Angle;
    public Vector2? Place;   // where to put the torso at the start
    public float Shake;   // metres by which the figure trembles to either side

    /// <summary>The index of the part of the set to move. The fields below only apply if this is set.</summary>
    public int? Part;

    /// <summary>Holds the part at this position, relative to the ground below the figure, until the instruction ends.</summary>
    public Vector2? Beside;

    /// <summary>Drops the part on the figure's head from this height, in metres. The part then stays there like a hat, <see cref="HatHeight"/> metres above the neck.</summary>
    public float? Hat;
    public float HatHeight = 0.26f;
    public bool Breaks;
    public bool Loosens;   // detaches the part from its joint
}
