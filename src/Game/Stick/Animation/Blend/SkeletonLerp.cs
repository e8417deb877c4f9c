namespace Mirevale.Stick.Animation.Blend;

/// <summary>Leads a spare skeleton from the ragdoll's pose to that of the figure's own skeleton, and the ragdoll with it.</summary>
sealed class SkeletonLerp
{
    static readonly int[] Feet = [SUtils.GetLimb("rleg3"), SUtils.GetLimb("lleg3")];

    readonly SController _figure;
    readonly SAController _spare, _goal;
    readonly Vector2 _from;
    readonly Vector2[] _joints, _tips;
    readonly float[] _angles;

    /// <summary>Every limb turns by itself, or hands and feet go straight to their places and arms and legs follow.</summary>
    public SkeletonLerp(SController figure, SAController spare, bool reaches)
    {
        (_figure, _spare, _goal) = (figure, spare, figure.animationController);
        SUtils.AlignAnimationToPhysics(figure.physicsController, spare, Convertions);
        spare.ikController.ApplyOrientation(figure.Orientation);
        _from = spare.Object.Position;
        _joints = Array.ConvertAll(spare.animationLimbs, limb => limb.t.LocalPosition);
        _angles = Array.ConvertAll(spare.animationLimbs, limb => limb.t.Angle);
        _tips = reaches ? [.. spare.ikController.ikUnits.Select(unit => unit.ikSolver.Tip.Position)] : [];
    }

    SPtoAConvert[] Convertions => _figure.activeAnimation.pToAConvertions;

    /// <summary>The chest goes first, the arms last.</summary>
    public void Lead(float progress, Curve curve)
    {
        float chest = Share(0, 0.8f), hip = Share(0.05f, 1), height = Share(0, 0.85f), feet = Share(0, 0.85f), arms = Share(0.2f, 1);
        Vector2 goal = _goal.Object.Position;
        _spare.Object.Position = new(float.Lerp(_from.X, goal.X, hip), float.Lerp(_from.Y, goal.Y, height));
        for (int i = 0; i < SUtils.limbsCount; i++)
            Turn(i, i < 4 ? chest : i < 8 ? arms : hip);
        for (int i = 0; i < _tips.Length; i++)
            Reach(_spare.ikController.ikUnits[i].ikSolver, Vector2.Lerp(_tips[i], _goal.ikController.ikUnits[i].ikSolver.Tip.Position, i < 2 ? arms : feet));
        foreach (int foot in Feet)
            Turn(foot, feet);
        Lay(_spare);

        float Share(float from, float to) => Math.Clamp(curve.At((progress - from) / (to - from)), 0, 1);
    }

    /// <summary>The ragdoll has arrived.</summary>
    public void Finish()
    {
        Lay(_goal);
        Remove();
    }

    public void Remove() => _spare.Object.Destroy();

    /// <summary>A ragdoll's joints gape a little: they close on the way.</summary>
    void Turn(int i, float share)
    {
        SceneObject limb = _spare.animationLimbs[i].t, goal = _goal.animationLimbs[i].t;
        limb.LocalPosition = Vector2.Lerp(_joints[i], goal.LocalPosition, share);
        limb.Angle = _angles[i] + Geometry.NormalizeAngle(goal.Angle - _angles[i]) * share;
    }

    /// <summary>The ragdoll only follows: left to itself between two frames, it would shake and hurt itself on the ground.</summary>
    void Lay(SAController skeleton)
    {
        SUtils.AlignPhysicsToAnimation(_figure.physicsController, skeleton, Convertions, resetVelocity: true);
        foreach (SPhysicsLimb limb in _figure.physicsController.physicsLimbs)
            limb.SetIsKinematic(true);
    }

    static void Reach(LimbSolver solver, Vector2 point)
    {
        solver.Object.Position = point;
        solver.Solve();
    }
}
