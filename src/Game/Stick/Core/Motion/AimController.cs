using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Stick.Core.Motion;

/// <summary>Lets the figure aim. It still flies as a ragdoll, but the animated skeleton is drawn in its place, because that can move its arms freely.</summary>
[Order(-70)]
public class AimController : FigureComponent
{
    const float RaiseTime = 0.35f, LowerTime = 0.2f;   // seconds, real time

    /// <summary>The arms' local angles in the previous frame.</summary>
    readonly float[] _armAngles = new float[SUtils.weaponIKLimbs.Length];
    double _swingStartTime;
    float _swingDuration;

    bool IsAiming => Figure.State.Value == SCState.shoot_mode;

    /// <summary>Starts aiming. From now on, the hands follow the arms' IK targets.</summary>
    public void EnterShootMode()
    {
        Figure.State.Value = SCState.shoot_mode;
        Ragdoll.SetTorque(0);
        if (Ragdoll.IsVisible)
            AlignToRagdoll();
        Show(skeleton: true);
        Enabled = true;
        RememberArms();
        SwingArms(RaiseTime);
    }

    /// <summary>Stops aiming. The figure can move freely right away and lowers its arms as it flies on.</summary>
    public void ExitShootMode()
    {
        Figure.State.Value = SCState.physics;
        Figure.ikController.ActivateIK(false, SOrientation.none);
        SetIKWeight(1);
        Skeleton.FlipSprites();
        SwingArms(LowerTime);
    }

    /// <summary>Moves the arms to their new position gradually, over a number of seconds (real time).</summary>
    public void SwingArms(float seconds) => (_swingStartTime, _swingDuration) = (Clock.RealNow, seconds);

    protected override void OnFrame() => RememberArms();

    protected override void OnLateFrame()
    {
        if (!IsAiming && (Figure.State.Value != SCState.physics || Ragdoll.IsVisible))
        {
            Enabled = false;
            return;
        }
        float fraction = GetSwingFraction();
        AlignToRagdoll();
        for (int i = 0; i < _armAngles.Length; i++)
        {
            SceneObject arm = GetArm(i);
            arm.LocalAngle = IsAiming ? _armAngles[i] : _armAngles[i] + Geometry.NormalizeAngle(arm.LocalAngle - _armAngles[i]) * fraction;
        }
        if (IsAiming)
            SetIKWeight(fraction);
        else if (fraction == 1)
            Show(skeleton: false);
    }

    /// <summary>Sets how far the hands move towards their targets in this frame, from 0 to 1.</summary>
    void SetIKWeight(float fraction)
    {
        foreach (SAIKUnit unit in Figure.ikController.ikUnits)
            if (SUtils.weaponIKUnits.Contains(unit.ikUnitName))
                unit.ikSolver.Weight = fraction;
    }

    /// <summary>Returns the fraction of the remaining distance the arms cover in this frame.</summary>
    float GetSwingFraction()
    {
        float before = GetRemainingFraction(Clock.RealNow - Clock.RealDelta), now = GetRemainingFraction(Clock.RealNow);
        return now == 0 ? 1 : 1 - MathF.Pow(now / before, 3);

        float GetRemainingFraction(double time) => Math.Clamp((float)(_swingStartTime + _swingDuration - time) / _swingDuration, 0, 1);
    }

    void RememberArms()
    {
        for (int i = 0; i < _armAngles.Length; i++)
            _armAngles[i] = GetArm(i).LocalAngle;
    }

    void AlignToRagdoll() => SUtils.AlignAnimationToPhysics(Ragdoll, Skeleton, Figure.activeAnimation.pToAConvertions);

    void Show(bool skeleton)
    {
        Figure.ShowSAnimationObjectGraphics(skeleton);
        Figure.ShowSPhysicsObjectGraphics(!skeleton);
    }

    SceneObject GetArm(int i) => Skeleton.animationLimbs[SUtils.GetLimb(SUtils.weaponIKLimbs[i])].t;
}
