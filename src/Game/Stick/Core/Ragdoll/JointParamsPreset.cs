namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>The joints of a whole figure at one of the levels of JointsParamsState, limb by limb.</summary>
public class JointParamsPreset
{
    public string presetName;
    public List<JointParams> jointParams = [];
}
