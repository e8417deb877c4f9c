namespace Mirevale.Stick.Core.Build;

/// <summary>How a figure begins.</summary>
public record struct PInitSettings
{
    public StickmanOwnerType ownerType;
    public SOrientation orientation;
    public JointsParamsState jointParamsState;

    /// <summary>The ragdoll starts in the skeleton's pose.</summary>
    public bool applyAnimationControllerPose;
    public bool kinematic;
}
