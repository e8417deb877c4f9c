namespace Mirevale.Stick.Animation.Blend;

/// <summary>Moves a skeleton's hands and feet to target points with inverse kinematics.</summary>
[Order(-60)]
public class SAIKController : Component
{
    public SAController animationController;

    /// <summary>The shoulder, which weapons rotate around. Moves with the chest, and is the parent of both hands' IK targets.</summary>
    public SceneObject armsIKRoot;
    public List<SAIKUnit> ikUnits = [];

    /// <summary>Whether any hand or foot is controlled by IK.</summary>
    public bool IsActive => ikUnits.Exists(static unit => unit.ikSolver.Enabled);

    public SAIKUnit? GetIKUnit(string ikUnitName) => ikUnits.Find(unit => unit.ikUnitName == ikUnitName);

    /// <summary>Enables or disables IK for all limbs. Disabling IK also clears the limbs' targets. If `orientation` is 'none', elbows and knees keep their bend direction.</summary>
    public void ActivateIK(bool activate, SOrientation orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            Activate(unit, activate, orientation);
    }

    /// <summary>Enables IK for the arms and legs, and disables it for any other units.</summary>
    public void ActivateShootIK(SOrientation orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            Activate(unit, SUtils.limbsIK.Contains(unit.ikUnitName), orientation);
    }

    public void ApplyOrientation(SOrientation orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            SetBendDirection(unit, orientation);
    }

    /// <summary>Sets the IK targets, in world space. `positions` is keyed by the names of the IK units, e.g. "rarmIK".</summary>
    public void UpdateIKPositions(IReadOnlyDictionary<string, Vector2> positions)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (positions.TryGetValue(unit.ikUnitName, out Vector2 position))
                (unit.HasExplicitTarget, unit.ikSolver.Object.Position) = (true, position);
    }

    public void UpdateIKLocalPositions(IReadOnlyDictionary<string, Vector2> positions)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (positions.TryGetValue(unit.ikUnitName, out Vector2 position))
                (unit.HasExplicitTarget, unit.ikSolver.Object.LocalPosition) = (true, position);
    }

    public void LoadIKUnitsDefaultPositions()
    {
        foreach (SAIKUnit unit in ikUnits)
            unit.ResetTarget();
    }

    protected override void OnLateFrame()
    {
        foreach (SAIKUnit unit in ikUnits)
            if (unit.ikSolver.Enabled && !unit.HasExplicitTarget)
                unit.ResetTarget();
    }

    static void Activate(SAIKUnit unit, bool activate, SOrientation orientation)
    {
        unit.ikSolver.Enabled = activate;
        if (!activate || !unit.HasExplicitTarget)
            unit.ResetTarget();
        if (!activate)
            return;
        SetBendDirection(unit, orientation);
        unit.ikSolver.Solve();
    }

    static void SetBendDirection(SAIKUnit unit, SOrientation orientation)
    {
        if (orientation != SOrientation.none)
            unit.ikSolver.BendsLeft = unit.rightOrientationFlip == (orientation == SOrientation.right);
    }
}
