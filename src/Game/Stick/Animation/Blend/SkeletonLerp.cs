namespace Mirevale.Stick.Animation.Blend;

/// <summary>Leads a spare skeleton from the ragdoll's pose to that of the figure's own skeleton, and the ragdoll with it.</summary>
sealed class SkeletonLerp
{
    static readonly int[] Feet = [SUtils.GetLimb("rleg3"), SUtils.GetLimb("lleg3")];

    readonly SController _figure;
    readonly SAController _proxy, _target;
    readonly Vector2 _startPosition;
    readonly Vector2[] _startJoints, _startTips;
    readonly float[] _startAngles;

    /// <summary>Every limb turns by itself, or hands and feet go straight to their places and arms and legs follow.</summary>
    public SkeletonLerp(SController figure, SAController proxy, bool usesIK)
    {
        (_figure, _proxy, _target) = (figure, proxy, figure.animationController);
        SUtils.AlignAnimationToPhysics(figure.physicsController, proxy, Convertions);
        proxy.ikController.ApplyOrientation(figure.Orientation);
        _startPosition = proxy.Object.Position;
        _startJoints = Array.ConvertAll(proxy.animationLimbs, limb => limb.t.LocalPosition);
        _startAngles = Array.ConvertAll(proxy.animationLimbs, limb => limb.t.Angle);
        _startTips = usesIK ? [.. proxy.ikController.ikUnits.Select(unit => unit.ikSolver.Tip.Position)] : [];
    }

    SPtoAConvert[] Convertions => _figure.activeAnimation.pToAConvertions;

    /// <summary>The chest goes first, the arms last.</summary>
    public void SetProgress(float progress, Curve curve)
    {
        float chest = GetPhaseProgress(0, 0.8f), hip = GetPhaseProgress(0.05f, 1), height = GetPhaseProgress(0, 0.85f), feet = GetPhaseProgress(0, 0.85f), arms = GetPhaseProgress(0.2f, 1);
        Vector2 target = _target.Object.Position;
        _proxy.Object.Position = new(float.Lerp(_startPosition.X, target.X, hip), float.Lerp(_startPosition.Y, target.Y, height));
        for (int i = 0; i < SUtils.limbsCount; i++)
            LerpLimb(i, i < 4 ? chest : i < 8 ? arms : hip);
        for (int i = 0; i < _startTips.Length; i++)
            SolveIK(_proxy.ikController.ikUnits[i].ikSolver, Vector2.Lerp(_startTips[i], _target.ikController.ikUnits[i].ikSolver.Tip.Position, i < 2 ? arms : feet));
        foreach (int foot in Feet)
            LerpLimb(foot, feet);
        AlignRagdoll(_proxy);

        float GetPhaseProgress(float from, float to) => Math.Clamp(curve.At((progress - from) / (to - from)), 0, 1);
    }

    /// <summary>The ragdoll has arrived.</summary>
    public void Finish()
    {
        AlignRagdoll(_target);
        Remove();
    }

    public void Remove() => _proxy.Object.Destroy();

    /// <summary>A ragdoll's joints gape a little: they close on the way.</summary>
    void LerpLimb(int i, float fraction)
    {
        SceneObject limb = _proxy.animationLimbs[i].t, target = _target.animationLimbs[i].t;
        limb.LocalPosition = Vector2.Lerp(_startJoints[i], target.LocalPosition, fraction);
        limb.Angle = _startAngles[i] + Geometry.NormalizeAngle(target.Angle - _startAngles[i]) * fraction;
    }

    /// <summary>The ragdoll only follows: left to itself between two frames, it would shake and hurt itself on the ground.</summary>
    void AlignRagdoll(SAController skeleton)
    {
        SUtils.AlignPhysicsToAnimation(_figure.physicsController, skeleton, Convertions, resetVelocity: true);
        foreach (SPhysicsLimb limb in _figure.physicsController.physicsLimbs)
            limb.SetIsKinematic(true);
    }

    static void SolveIK(LimbSolver solver, Vector2 point)
    {
        solver.Object.Position = point;
        solver.Solve();
    }
}
