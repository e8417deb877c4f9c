namespace Mirevale.Stick.Core.Motion;

/// <summary>Makes the figure cheer: it throws its arms up in flight, gets up as soon as it has landed, and jumps for joy.</summary>
public class CheerController : FigureComponent
{
    const string Clip = "cheer";
    const int HopInterval = 25;   // physics steps, because frames would drift out of sync with the clip
    const float HopSpeed = 2.6f,   // m/s
        MaxReturnSpeed = 1,   // m/s at which a hop steers back to the landing spot
        MaxLandingSpeed = 7;   // m/s; a faster figure has to slow down before it gets up
    const float MinHealth = 0.25f;   // fraction of the maximum

    bool IsFree => Figure is { State.Value: SCState.physics, condition: SCondition.alive, isStunned: false };

    /// <summary>Makes the figure cheer, unless it is badly hurt or on a stage.</summary>
    public void Cheer()
    {
        if (IsFree && Figure.healthPercent > MinHealth)
            Run(PlayCheer());
    }

    IEnumerator<After> PlayCheer()
    {
        Figure.sounds.PlayLaughSound();
        Skeleton.PlayStunt(Clip, 0.2f);
        yield return After.True(() => Ragdoll.isGrounded && Ragdoll.GetRootVelocity().Length() < MaxLandingSpeed);
        if (IsFree)
            Figure.movement.Walk(Clip, lean: 0);
        float landingX = Ragdoll.GetRootT().Position.X;
        while (true)
        {
            yield return After.Steps(HopInterval);
            if (!IsFree || Figure.RagdollState.Value != StickRagdollState.Walk || Skeleton.anim.GetStateName() != Clip)
                yield break;
            if (Ragdoll.isGrounded)
                Hop(landingX);
        }
    }

    /// <summary>Hops on the spot. Steers back to where the figure landed, because the legs keep pushing it aside.</summary>
    void Hop(float landingX) => Ragdoll.AddVelocityToAllLimbs(new(Math.Clamp(landingX - Ragdoll.GetRootT().Position.X, -MaxReturnSpeed, MaxReturnSpeed) - Ragdoll.GetMeanVelocity().X, HopSpeed));
}
