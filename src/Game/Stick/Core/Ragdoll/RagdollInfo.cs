namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>How the ragdoll moves itself and is moved.</summary>
public class RagdollInfo
{
    /// <summary>Metres per second.</summary>
    public float RunJumpForce, JumpForce;
    public float GroundTorque, AirTorque, HangingTorque;
    public float StabilizationTorque;

    /// <summary>Speed times impulse of a hit that takes all strength from the joints, and the seconds until they have it again.</summary>
    public float LimpingHit, LimpTime;

    /// <summary>The angle of each joint in the heap into which such a hit folds a figure that faces right.</summary>
    public Dictionary<string, float> Heap = [];

    /// <summary>What a figure can stand on.</summary>
    public LayerSet GroundLayers;

    /// <summary>What the player turns his figure by.</summary>
    public string[] TurnedLimbs = [];

    /// <summary>What is kept upright.</summary>
    public string[] UprightLimbs = [];
}
