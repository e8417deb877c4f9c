namespace Mirevale.Stick.Animation;

/// <summary>Poses to keep, and to give to another skeleton.</summary>
public partial class SAController
{
    /// <summary>The place of the first with that name among the animationStates, or −1.</summary>
    public int GetAStateID(string stateName) => animationStates.FindIndex(state => state.stateName == stateName);

    public SAState? GetState(string stateName) => animationStates.Find(state => state.stateName == stateName);

    public SAState GetCurrentAnimationState() => new()
    {
        orientation = Orientation,
        limbs = [.. animationLimbs.Select(static limb => new SALimbState(limb.limbName, Utils.ClampAngle360(limb.t.LocalAngle)))],
    };

    public void LoadAnimationState(SAState s)
    {
        foreach (SALimbState limb in s.limbs)
            animationLimbs[SUtils.GetLimb(limb.limbName)].t.LocalAngle = limb.rotation;
    }
}
