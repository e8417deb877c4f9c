namespace Mirevale.Stick.Core.Motion;

/// <summary>How the figure cheers: it throws up its arms in flight, gets up as soon as it has landed, and jumps for joy.</summary>
public class Joy : FigurePart
{
    const string Clip = "cheer";

    /// <summary>Of the clip, which ends with stretched legs. In steps of the physics: in frames he would soon be out of time with it.</summary>
    const int Beat = 25;

    /// <summary>In metres per second.</summary>
    const float Hop = 2.6f, Return = 1, Landed = 7;

    /// <summary>Of its health.</summary>
    const float Least = 0.25f;

    bool IsFree => Figure is { State.Value: SCState.physics, condition: SCondition.alive, isStunned: false };

    /// <summary>Not if it is badly hurt, or busy on a stage.</summary>
    public void Cheer()
    {
        if (IsFree && Figure.healthPercent > Least)
            Run(Rejoice());
    }

    IEnumerator<After> Rejoice()
    {
        Figure.voice.PlayGladSound();
        Skeleton.PlayStunt(Clip, 0.2f);
        yield return After.True(() => Ragdoll.isGrounded && Ragdoll.GetRootVelocity().Length() < Landed);
        if (IsFree)
            Figure.moves.Walk(Clip, lean: 0);
        float place = Ragdoll.GetRootT().Position.X;
        while (true)
        {
            yield return After.Steps(Beat);
            if (!IsFree || Figure.RagdollState.Value != StickRagdollState.Walk || Skeleton.anim.State() != Clip)
                yield break;
            if (Ragdoll.isGrounded)
                Jump(place);
        }
    }

    /// <summary>Up, and back to where he landed: the legs always push him a little aside.</summary>
    void Jump(float place) => Ragdoll.AddVelocityToAllLimbs(new(Math.Clamp(place - Ragdoll.GetRootT().Position.X, -Return, Return) - Ragdoll.GetMeanVelocity().X, Hop));
}
