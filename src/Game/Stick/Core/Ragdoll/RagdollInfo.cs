namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>The ragdoll's movement settings.</summary>
public class RagdollInfo
{
    public float RunJumpForce, JumpForce;   // m/s
    public float GroundTorque, AirTorque, HangingTorque;
    public float StabilizationTorque;

    public float LimpingHit,   // speed × impulse of a hit that makes all joints go limp
        LimpTime;   // seconds until the joints are back to full strength

    /// <summary>The pose a figure collapses into after a hard hit, as joint angles for a figure that faces right.</summary>
    public Dictionary<string, float> Heap = [];

    /// <summary>The layers a figure can stand on.</summary>
    public LayerSet GroundLayers;

    /// <summary>The limbs that receive the torque when the player rotates the figure.</summary>
    public string[] TurnedLimbs = [];
    public string[] UprightLimbs = [];
}
