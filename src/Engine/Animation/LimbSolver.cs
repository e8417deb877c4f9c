using System.Numerics;

namespace Engine;

/// <summary>Inverse kinematics for a two-part limb: bends it so that its tip reaches this object, or gets as close as it can.</summary>
[Order(-50)]
public sealed class LimbSolver : Component
{
    public SceneObject Upper, Lower, Tip;

    /// <summary>As seen from the root of the limb. Mirrored along with it.</summary>
    public bool BendsLeft;

    /// <summary>How far to move from the current pose to the solved one, from 0 to 1.</summary>
    public float Weight = 1;

    public void Solve()
    {
        Vector2 root = Upper.Position, toTarget = Object.Position - root;
        float upper = Vector2.Distance(root, Lower.Position), lower = Vector2.Distance(Lower.Position, Tip.Position);
        float reach = Math.Clamp(toTarget.Length(), Math.Abs(upper - lower), upper + lower);
        if (upper * reach < 1e-6f)
            return;
        float bend = MathF.Acos(Math.Clamp((upper * upper + reach * reach - lower * lower) / (2 * upper * reach), -1, 1)) * 180 / MathF.PI;
        float toLower = Geometry.AngleOf(toTarget) + (BendsLeft != Upper.Mirrored ? bend : -bend);
        Vector2 joint = root + Geometry.Direction(toLower) * upper, tip = root + Geometry.Normalize(toTarget) * reach;
        float turn = AngleTo(Upper, Lower, toLower), bendMore = AngleTo(Lower, Tip, Geometry.AngleOf(tip - joint)) - turn;
        Upper.RotateAround(root, turn * Weight);
        Lower.RotateAround(Lower.Position, Geometry.NormalizeAngle(bendMore) * Weight);
    }

    protected override void OnLateFrame() => Solve();

    /// <summary>Returns how many degrees to rotate the part so that its end lies in the given direction.</summary>
    static float AngleTo(SceneObject part, SceneObject end, float angle) => Geometry.NormalizeAngle(angle - Geometry.AngleOf(end.Position - part.Position));
}
