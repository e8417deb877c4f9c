using Mirevale.Stick.Core;

namespace Mirevale.Stick.Animation.Blend;

/// <summary>Lets the hands and feet of a skeleton reach for points.</summary>
public class SAIKController : Component
{
    public SAController animationController;

    /// <summary>The shoulder, around which weapons aim.</summary>
    public SceneObject armsIKRoot;
    public List<SAIKUnit> ikUnits = [];

    public SAIKUnit? GetIKUnit(string ikUnitName) => ikUnits.Find(unit => unit.ikUnitName == ikUnitName);

    /// <summary>Without an orientation they go on bending as they do.</summary>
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
            Bend(unit, _orientation);
    }

    /// <summary>Moves the points of the units named, in the world.</summary>
    public void UpdateIKPositions(IReadOnlyDictionary<string, Vector2> data)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (data.TryGetValue(unit.ikUnitName, out Vector2 position))
                unit.ikSolver.Object.Position = position;
    }

    public void UpdateIKLocalPositions(IReadOnlyDictionary<string, Vector2> data)
    {
        foreach (SAIKUnit unit in ikUnits)
            if (data.TryGetValue(unit.ikUnitName, out Vector2 position))
                unit.ikSolver.Object.LocalPosition = position;
    }

    public void LoadIKUnitsDefaultPositions()
    {
        foreach (SAIKUnit unit in ikUnits)
            unit.ikSolver.Object.Position = unit.connectedAnimationLimb.t.ToWorld(unit.defaultLocalPosition);
    }

    static void Activate(SAIKUnit unit, bool activate, SOrientation orientation)
    {
        unit.ikSolver.Enabled = activate;
        if (!activate)
            return;
        Bend(unit, orientation);
        unit.ikSolver.Solve();
    }

    static void Bend(SAIKUnit unit, SOrientation orientation)
    {
        if (orientation != SOrientation.none)
            unit.ikSolver.BendsLeft = unit.rightOrientationFlip == (orientation == SOrientation.right);
    }
}
