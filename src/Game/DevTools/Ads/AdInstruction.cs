namespace Mirevale.DevTools.Ads;

/// <summary>An instruction for the figure or a part of the set in an ad. Anything it doesn't specify is left to physics.</summary>
public class AdInstruction
{
    /// <summary>Seconds since the start of the film. Without an end, the instruction is carried out once.</summary>
    public float At, Until;

    public AdAction Manner;
    public string Clip = "";   // the clip to play
    public float? SpeedX, SpeedY;   // m/s

    /// <summary>The torso's angle at the end, in degrees: 0 is upright. The figure turns the shorter way.</summary>
    public float? Angle;
    public Vector2? Place;   // where to put the torso at the start
    public float Shake;   // metres the figure trembles to either side

    /// <summary>The index of the set part to move. The fields below only apply to parts.</summary>
    public int? Part;

    /// <summary>Holds the part at this position, relative to the ground below the figure, and then releases it.</summary>
    public Vector2? Beside;

    /// <summary>Drops the part on the figure's head from this height, in metres. It stays there, at <see cref="HatHeight"/> above the neck.</summary>
    public float? Hat;
    public float HatHeight = 0.26f;
    public bool Breaks;
    public bool Loosens;   // detaches the part from its joint
}
