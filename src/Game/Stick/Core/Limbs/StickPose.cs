namespace Mirevale.Stick.Core.Limbs;

/// <summary>The angle of each limb's joint in degrees, in the order of SUtils.limbsNames. Standing: 0, but 180 for the first limb, which has no joint, and −90 for the feet.</summary>
public class StickPose
{
    public float[] Angles = new float[SUtils.limbsCount];
}
