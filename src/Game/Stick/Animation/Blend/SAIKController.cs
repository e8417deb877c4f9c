namespace Mirevale.Stick.Animation.Blend;

/// <summary>Lets the hands and feet of a skeleton reach for points.</summary>
[Order(-60)]
public class SAIKController : Component
{
    public SAController animationController;

    /// <summary>The shoulder, around which weapons aim. It turns with the chest, and the points of the arms hang on it.</summary>
    public SceneObject armsIKRoot;
    public List<SAIKUnit> ikUnits = [];

    /// <summary>Some hand or foot reaches for its point.</summary>
    public bool IsActive => ikUnits.Exists(static unit => unit.ikSolver.Enabled);

    public SAIKUnit? GetIKUnit(string ikUnitName) => ikUnits.Find(unit => unit.ikUnitName == ikUnitName);

    /// <summary>Without an orientation they go on bending as they do. Switched off, they let go of their points.</summary>
    public void ActivateIK(bool activate, SOrientation orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            Activate(unit, activate, orientation);
    }

    /// <summary>Only the units of arms and legs.</summary>
    public void ActivateShootIK(SOrientation orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            Activate(unit, SUtils.limbsIK.Contains(unit.ikUnitName), orientation);
    }

    public void ApplyOrientation(SOrientation _orientation)
    {
        foreach (SAIKUnit unit in ikUnits)
            SetBendDirection(unit, _orientation);
    }

    /// <summary>Moves the points of the units named, in the world.</summary>
    public void UpdateIKPositions(IReadOnlyDictionary<string, Vector2> data)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (data.TryGetValue(unit.ikUnitName, out Vector2 position))
                (unit.HasExplicitTarget, unit.ikSolver.Object.Position) = (true, position);
    }

    public void UpdateIKLocalPositions(IReadOnlyDictionary<string, Vector2> data)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (data.TryGetValue(unit.ikUnitName, out Vector2 position))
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
