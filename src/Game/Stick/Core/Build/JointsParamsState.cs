namespace Mirevale.Stick.Core.Build;

/// <summary>How strongly a ragdoll holds its pose.</summary>
public enum JointsParamsState
{
    weak_2_joint = 0,
    weak_1_joint = 1,
    weak_0_joint = 2,
    default_joint = 3,
    strong_0_joint = 4,
    strong_1_joint = 5,
    strong_2_joint = 6,
}
