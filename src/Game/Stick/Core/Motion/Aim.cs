using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Stick.Core.Motion;

/// <summary>The figure with a weapon in its hands. It flies on as a ragdoll, but what is seen is its skeleton, which lies there too and moves its arms at will.</summary>
[Order(-70)]
public class Aim : FigurePart
{
    /// <summary>In real seconds.</summary>
    const float RaiseTime = 0.35f, LowerTime = 0.2f;

    /// <summary>The angles of the arms as they were last seen.</summary>
    readonly float[] _arms = new float[SUtils.weaponIKLimbs.Length];
    double _swingStart;
    float _swingTime;

    bool IsAiming => Figure.State.Value == SCState.shoot_mode;

    /// <summary>Its hands go to wherever the points of its arms are from now on.</summary>
    public void EnterShootMode()
    {
        Figure.State.Value = SCState.shoot_mode;
        Ragdoll.SetTorque(0);
        if (Ragdoll.IsVisible)
            LieOnRagdoll();
        Show(skeleton: true);
        Enabled = true;
        RememberArms();
        SwingArms(RaiseTime);
    }

    /// <summary>It is free at once, and lowers its arms as it flies on.</summary>
    public void ExitShootMode()
    {
        Figure.State.Value = SCState.physics;
        Figure.ikController.ActivateIK(false, SOrientation.none);
        SetReach(1);
        Skeleton.FacePictures();
        SwingArms(LowerTime);
    }

    /// <summary>The arms have to be elsewhere at once: they are seen to get there within so many real seconds.</summary>
    public void SwingArms(float seconds) => (_swingStart, _swingTime) = (Clock.RealNow, seconds);

    protected override void OnFrame() => RememberArms();

    protected override void OnLateFrame()
    {
        if (!IsAiming && (Figure.State.Value != SCState.physics || Ragdoll.IsVisible))
        {
            Enabled = false;
            return;
        }
        float share = ShareOfSwing();
        LieOnRagdoll();
        for (int i = 0; i < _arms.Length; i++)
        {
            SceneObject arm = Arm(i);
            arm.LocalAngle = IsAiming ? _arms[i] : _arms[i] + Geometry.NormalizeAngle(arm.LocalAngle - _arms[i]) * share;
        }
        if (IsAiming)
            SetReach(share);
        else if (share == 1)
            Show(skeleton: false);
    }

    /// <summary>The share of the way to their points that the hands go in a frame.</summary>
    void SetReach(float share)
    {
        foreach (SAIKUnit unit in Figure.ikController.ikUnits)
            if (SUtils.weaponIKUnits.Contains(unit.ikUnitName))
                unit.ikSolver.Weight = share;
    }

    /// <summary>Of the way that is left in this frame.</summary>
    float ShareOfSwing()
    {
        float before = Left(Clock.RealNow - Clock.RealDelta), now = Left(Clock.RealNow);
        return now == 0 ? 1 : 1 - MathF.Pow(now / before, 3);

        float Left(double time) => Math.Clamp((float)(_swingStart + _swingTime - time) / _swingTime, 0, 1);
    }

    void RememberArms()
    {
        for (int i = 0; i < _arms.Length; i++)
            _arms[i] = Arm(i).LocalAngle;
    }

    void LieOnRagdoll() => SUtils.AlignAnimationToPhysics(Ragdoll, Skeleton, Figure.activeAnimation.pToAConvertions);

    void Show(bool skeleton)
    {
        Figure.ShowSAnimationObjectGraphics(skeleton);
        Figure.ShowSPhysicsObjectGraphics(!skeleton);
    }

    SceneObject Arm(int i) => Skeleton.animationLimbs[SUtils.GetLimb(SUtils.weaponIKLimbs[i])].t;
}
