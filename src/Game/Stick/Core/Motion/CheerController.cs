namespace Mirevale.Stick.Core.Motion;

/// <summary>How the figure cheers: it throws up its arms in flight, gets up as soon as it has landed, and jumps for joy.</summary>
public class CheerController : FigureComponent
{
    const string Clip = "cheer";

    /// <summary>Of the clip, which ends with stretched legs. In steps of the physics: in frames he would soon be out of time with it.</summary>
    const int HopInterval = 25;

    /// <summary>In metres per second.</summary>
    const float HopSpeed = 2.6f, MaxReturnSpeed = 1, MaxLandingSpeed = 7;

    /// <summary>Of its health.</summary>
    const float MinHealth = 0.25f;

    bool IsFree => Figure is { State.Value: SCState.physics, condition: SCondition.alive, isStunned: false };

    /// <summary>Not if it is badly hurt, or busy on a stage.</summary>
    public void Cheer()
    {
        if (IsFree && Figure.healthPercent > MinHealth)
            Run(PlayCheer());
    }

    IEnumerator<After> PlayCheer()
    {
        Figure.sounds.PlayHappySound();
        Skeleton.PlayStunt(Clip, 0.2f);
        yield return After.True(() => Ragdoll.isGrounded && Ragdoll.GetRootVelocity().Length() < MaxLandingSpeed);
        if (IsFree)
            Figure.movement.Walk(Clip, lean: 0);
        float landingX = Ragdoll.GetRootT().Position.X;
        while (true)
        {
            yield return After.Steps(HopInterval);
            if (!IsFree || Figure.RagdollState.Value != StickRagdollState.Walk || Skeleton.anim.State() != Clip)
                yield break;
            if (Ragdoll.isGrounded)
                Hop(landingX);
        }
    }

    /// <summary>Up, and back to where he landed: the legs always push him a little aside.</summary>
    void Hop(float landingX) => Ragdoll.AddVelocityToAllLimbs(new(Math.Clamp(landingX - Ragdoll.GetRootT().Position.X, -MaxReturnSpeed, MaxReturnSpeed) - Ragdoll.GetMeanVelocity().X, HopSpeed));
}
