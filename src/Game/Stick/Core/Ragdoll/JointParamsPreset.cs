namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>The joint settings for one of the strengths in <see cref="JointsParamsState"/>.</summary>
public class JointParamsPreset
{
    public string presetName;
    public List<JointParams> jointParams = [];
}
