using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Stick.Core.Motion;

/// <summary>Lets the figure aim. It still moves as a ragdoll, but is drawn as the animated skeleton, which can move its arms freely.</summary>
[Order(-70)]
public class AimController : FigureComponent
{
    const float RaiseTime = 0.35f, LowerTime = 0.2f;   // seconds, real time

    /// <summary>The arms' local angles in the previous frame.</summary>
    readonly float[] _armAngles = new float[SUtils.weaponIKLimbs.Length];
    double _swingStartTime;
    float _swingDuration;

    bool IsAiming => Figure.State.Value == SCState.shoot_mode;

    /// <summary>Starts aiming. From now on, the hands follow their IK targets.</summary>
    public void EnterShootMode()
    {
        Figure.State.Value = SCState.shoot_mode;
        Ragdoll.SetTorque(0);
        if (Ragdoll.IsVisible)
            AlignToRagdoll();
        Show(showSkeleton: true);
        Enabled = true;
        StoreArmAngles();
        SwingArms(RaiseTime);
    }

    /// <summary>Stops aiming. The figure can move freely immediately, even though it is still lowering its arms.</summary>
    public void ExitShootMode()
    {
        Figure.State.Value = SCState.physics;
        Figure.ikController.ActivateIK(false, SOrientation.none);
        SetIKWeight(1);
        Skeleton.FlipSprites();
        SwingArms(LowerTime);
    }

    /// <summary>Makes the arms swing to their new pose within a number of seconds (real time).</summary>
    public void SwingArms(float seconds) => (_swingStartTime, _swingDuration) = (Clock.RealNow, seconds);

    protected override void OnFrame() => StoreArmAngles();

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
            Show(showSkeleton: false);
    }

    /// <summary>Sets how far the hands move towards their targets in this frame, from 0 to 1.</summary>
    void SetIKWeight(float fraction)
    {
        foreach (SAIKUnit unit in Figure.ikController.ikUnits)
            if (SUtils.weaponIKUnits.Contains(unit.ikUnitName))
                unit.ikSolver.Weight = fraction;
    }

    /// <summary>Returns the fraction of the remaining distance that the arms should cover in this frame.</summary>
    float GetSwingFraction()
    {
        float remainingBefore = GetRemainingFraction(Clock.RealNow - Clock.RealDelta), remainingNow = GetRemainingFraction(Clock.RealNow);
        return remainingNow == 0 ? 1 : 1 - MathF.Pow(remainingNow / remainingBefore, 3);

        float GetRemainingFraction(double time) => Math.Clamp((float)(_swingStartTime + _swingDuration - time) / _swingDuration, 0, 1);
    }

    void StoreArmAngles()
    {
        for (int i = 0; i < _armAngles.Length; i++)
            _armAngles[i] = GetArm(i).LocalAngle;
    }

    void AlignToRagdoll() => SUtils.AlignAnimationToPhysics(Ragdoll, Skeleton, Figure.activeAnimation.pToAConvertions);

    void Show(bool showSkeleton)
    {
        Figure.ShowSAnimationObjectGraphics(showSkeleton);
        Figure.ShowSPhysicsObjectGraphics(!showSkeleton);
    }

    SceneObject GetArm(int i) => Skeleton.animationLimbs[SUtils.GetLimb(SUtils.weaponIKLimbs[i])].t;
}
