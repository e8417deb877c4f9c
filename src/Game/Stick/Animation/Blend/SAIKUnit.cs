namespace Mirevale.Stick.Animation.Blend;

/// <summary>An arm or leg controlled by inverse kinematics. Its target is the position of the solver's object.</summary>
public class SAIKUnit
{
    /// <summary>One of the names in <see cref="SUtils.limbsIK"/>, e.g. "rarmIK".</summary>
    public string ikUnitName;
    public LimbSolver ikSolver;

    /// <summary>The limb the IK target follows until it is set explicitly.</summary>
    public SAnimationLimb connectedAnimationLimb;
    public Vector2 defaultLocalPosition;

    /// <summary>Whether the limb bends to the left while the figure faces right.</summary>
    public bool rightOrientationFlip;

    /// <summary>Whether the IK target has been set explicitly. If not, the target follows the limb, so IK doesn't change the pose.</summary>
    internal bool HasExplicitTarget;

    internal void ResetTarget()
    {
        HasExplicitTarget = false;
        ikSolver.Object.Position = connectedAnimationLimb.t.ToWorld(defaultLocalPosition);
    }
}
