namespace Mirevale.Stick.Core.Motion;

/// <summary>How the figure cheers: it throws up its arms in flight, gets up as soon as it has landed, and jumps for joy.</summary>
public class Joy : FigurePart
{
    const string Clip = "cheer";

    /// <summary>Of the clip, in seconds: it ends with stretched legs.</summary>
    const float Beat = 0.5f;

    /// <summary>In metres per second.</summary>
    const float Hop = 2.6f, Landed = 7;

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
        while (true)
        {
            yield return After.Seconds(Beat);
            if (!IsFree || Figure.RagdollState.Value != StickRagdollState.Walk)
                yield break;
            if (Ragdoll.isGrounded)
                Jump();
        }
    }

    /// <summary>Straight up: whoever still slides comes to rest.</summary>
    void Jump() => Ragdoll.AddVelocityToAllLimbs(new(-Ragdoll.GetMeanVelocity().X, Hop));
}
