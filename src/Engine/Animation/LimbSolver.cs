using System.Numerics;

namespace Engine;

/// <summary>Inverse kinematics for a two-part limb: bends it so that its tip reaches this object, or gets as close as it can.</summary>
[Order(-50)]
public sealed class LimbSolver : Component
{
    public SceneObject Upper, Lower, Tip;

    /// <summary>Whether the joint bends to the left, as seen from the limb's root. Mirroring the limb also mirrors the bend.</summary>
    public bool BendsLeft;

    /// <summary>How far to move from the current pose to the solved one, from 0 to 1.</summary>
    public float Weight = 1;

    public void Solve()
    {
        Vector2 root = Upper.Position, toTarget = Object.Position - root;
        float upperLength = Vector2.Distance(root, Lower.Position), lowerLength = Vector2.Distance(Lower.Position, Tip.Position);
        float reach = Math.Clamp(toTarget.Length(), Math.Abs(upperLength - lowerLength), upperLength + lowerLength);
        if (upperLength * reach < 1e-6f)
            return;
        float bend = MathF.Acos(Math.Clamp((upperLength * upperLength + reach * reach - lowerLength * lowerLength) / (2 * upperLength * reach), -1, 1)) * 180 / MathF.PI;
        float upperAngle = Geometry.AngleOf(toTarget) + (BendsLeft != Upper.Mirrored ? bend : -bend);
        Vector2 joint = root + Geometry.Direction(upperAngle) * upperLength, tip = root + Geometry.Normalize(toTarget) * reach;
        float upperTurn = GetRotationTo(Upper, Lower, upperAngle), lowerTurn = GetRotationTo(Lower, Tip, Geometry.AngleOf(tip - joint)) - upperTurn;
        Upper.RotateAround(root, upperTurn * Weight);
        Lower.RotateAround(Lower.Position, Geometry.NormalizeAngle(lowerTurn) * Weight);
    }

    protected override void OnLateFrame() => Solve();

    /// <summary>Returns how many degrees to rotate `part` so that `end` lies in the direction of `angle`.</summary>
    static float GetRotationTo(SceneObject part, SceneObject end, float angle) => Geometry.NormalizeAngle(angle - Geometry.AngleOf(end.Position - part.Position));
}
