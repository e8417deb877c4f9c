namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>The ragdoll's movement settings.</summary>
public class RagdollInfo
{
    public float RunJumpForce, JumpForce;   // m/s
    public float GroundTorque, AirTorque, HangingTorque;
    public float StabilizationTorque;

    public float LimpingHit,   // speed × impulse of a hit that leaves the joints no strength at all
        LimpTime;   // seconds until they are back to full strength

    /// <summary>The joint angles of the pose a figure collapses into after a hard hit, while facing right.</summary>
    public Dictionary<string, float> Heap = [];

    /// <summary>The layers a figure can stand on.</summary>
    public LayerSet GroundLayers;

    /// <summary>The limbs that torque is applied to when the player rotates the figure.</summary>
    public string[] TurnedLimbs = [];

    public string[] UprightLimbs = [];
}
