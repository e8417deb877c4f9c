namespace Mirevale.Stick.Animation.Blend;

/// <summary>Blends from the ragdoll's pose to the skeleton's. A proxy skeleton goes through the poses in between, and the ragdoll follows it.</summary>
sealed class SkeletonLerp
{
    static readonly int[] FootIndices = [SUtils.GetLimb("rleg3"), SUtils.GetLimb("lleg3")];

    readonly SController _figure;
    readonly SAController _proxy, _target;
    readonly Vector2 _startPosition;
    readonly Vector2[] _startJointPositions, _startTipPositions;
    readonly float[] _startAngles;

    /// <summary>Prepares a blend. With IK, hands and feet move in straight lines; without it, each limb rotates independently.</summary>
    public SkeletonLerp(SController figure, SAController proxy, bool usesIK)
    {
        (_figure, _proxy, _target) = (figure, proxy, figure.animationController);
        SUtils.AlignAnimationToPhysics(figure.physicsController, proxy, Conversions);
        proxy.ikController.ApplyOrientation(figure.Orientation);
        _startPosition = proxy.Object.Position;
        _startJointPositions = Array.ConvertAll(proxy.animationLimbs, limb => limb.t.LocalPosition);
        _startAngles = Array.ConvertAll(proxy.animationLimbs, limb => limb.t.Angle);
        _startTipPositions = usesIK ? [.. proxy.ikController.ikUnits.Select(unit => unit.ikSolver.Tip.Position)] : [];
    }

    SPtoAConvert[] Conversions => _figure.activeAnimation.pToAConvertions;

    /// <summary>Poses the figure for a point in the blend, from 0 to 1. The chest moves first, the arms last.</summary>
    public void SetProgress(float progress, Curve curve)
    {
        float chest = GetPhaseProgress(0, 0.8f), hip = GetPhaseProgress(0.05f, 1), height = GetPhaseProgress(0, 0.85f), feet = GetPhaseProgress(0, 0.85f), arms = GetPhaseProgress(0.2f, 1);
        Vector2 target = _target.Object.Position;
        _proxy.Object.Position = new(float.Lerp(_startPosition.X, target.X, hip), float.Lerp(_startPosition.Y, target.Y, height));
        for (int i = 0; i < SUtils.limbsCount; i++)
            LerpLimb(i, i < 4 ? chest : i < 8 ? arms : hip);
        for (int i = 0; i < _startTipPositions.Length; i++)
            SolveIK(_proxy.ikController.ikUnits[i].ikSolver, Vector2.Lerp(_startTipPositions[i], _target.ikController.ikUnits[i].ikSolver.Tip.Position, i < 2 ? arms : feet));
        foreach (int foot in FootIndices)
            LerpLimb(foot, feet);
        AlignRagdoll(_proxy);

        float GetPhaseProgress(float start, float end) => Math.Clamp(curve.Evaluate((progress - start) / (end - start)), 0, 1);
    }

    /// <summary>Puts the ragdoll in the final pose and removes the proxy skeleton.</summary>
    public void Finish()
    {
        AlignRagdoll(_target);
        Remove();
    }

    public void Remove() => _proxy.Object.Destroy();

    /// <summary>Blends a limb's position as well as its angle, because a ragdoll's joints always have small gaps.</summary>
    void LerpLimb(int i, float fraction)
    {
        SceneObject limb = _proxy.animationLimbs[i].t, target = _target.animationLimbs[i].t;
        limb.LocalPosition = Vector2.Lerp(_startJointPositions[i], target.LocalPosition, fraction);
        limb.Angle = _startAngles[i] + Geometry.NormalizeAngle(target.Angle - _startAngles[i]) * fraction;
    }

    /// <summary>Puts the ragdoll in the skeleton's pose and makes it kinematic. A simulated ragdoll would shake between frames and take damage from the ground.</summary>
    void AlignRagdoll(SAController skeleton)
    {
        SUtils.AlignPhysicsToAnimation(_figure.physicsController, skeleton, Conversions, resetVelocity: true);
        foreach (SPhysicsLimb limb in _figure.physicsController.physicsLimbs)
            limb.SetIsKinematic(true);
    }

    static void SolveIK(LimbSolver solver, Vector2 point)
    {
        solver.Object.Position = point;
        solver.Solve();
    }
}
