namespace Mirevale.Stick.Animation.Blend;

/// <summary>An arm or a leg that reaches for a point: the place of its solver's object.</summary>
public class SAIKUnit
{
    /// <summary>One of SUtils.limbsIK.</summary>
    public string ikUnitName;
    public LimbSolver ikSolver;

    /// <summary>The limb on which the point rests while nobody moves it.</summary>
    public SAnimationLimb connectedAnimationLimb;
    public Vector2 defaultLocalPosition;

    /// <summary>How the solver bends when the figure faces right.</summary>
    public bool rightOrientationFlip;

    /// <summary>Somebody has said where the point is. Else it rides on the limb, and the limb stays as it is posed.</summary>
    internal bool HasExplicitTarget;

    internal void ResetTarget()
    {
        HasExplicitTarget = false;
        ikSolver.Object.Position = connectedAnimationLimb.t.ToWorld(defaultLocalPosition);
    }
}
