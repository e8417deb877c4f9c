namespace Mirevale.Stick.Animation;

/// <summary>Saves and restores poses.</summary>
public partial class SAController
{
    /// <summary>Returns the state's index in <see cref="animationStates"/>, or −1 if there is none.</summary>
    public int GetAStateID(string stateName) => animationStates.FindIndex(state => state.stateName == stateName);

    public SAState? GetState(string stateName) => animationStates.Find(state => state.stateName == stateName);

    public SAState GetCurrentAnimationState() => new()
    {
        orientation = Orientation,
        limbs = [.. animationLimbs.Select(static limb => new SALimbState(limb.limbName, Utils.ClampAngle360(limb.t.LocalAngle)))],
    };

    public void LoadAnimationState(SAState state)
    {
        foreach (SALimbState limb in state.limbs)
            animationLimbs[SUtils.GetLimb(limb.limbName)].t.LocalAngle = limb.rotation;
    }
}
