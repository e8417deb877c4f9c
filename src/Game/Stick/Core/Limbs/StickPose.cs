namespace Mirevale.Stick.Core.Limbs;

/// <summary>The angle of each joint in degrees, in the order of <see cref="SUtils.limbsNames"/>. For a standing figure, all are 0 except for the hip (180) and the feet (−90).</summary>
public class StickPose
{
    public float[] Angles = new float[SUtils.limbsCount];
}
