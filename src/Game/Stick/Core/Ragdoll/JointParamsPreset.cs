namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>The settings of all joints at one of the strengths in <see cref="JointsParamsState"/>.</summary>
public class JointParamsPreset
{
    public string presetName;
    public List<JointParams> jointParams = [];
}
