namespace Mirevale.Stick.Core.Build;

/// <summary>The settings for initialising a figure.</summary>
public record struct PInitSettings
{
    public StickmanOwnerType ownerType;
    public SOrientation orientation;
    public JointsParamsState jointParamsState;

    /// <summary>Whether the ragdoll starts in the skeleton's pose.</summary>
    public bool applyAnimationControllerPose;
    public bool kinematic;
}
