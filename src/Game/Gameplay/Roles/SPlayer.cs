using Mirevale.Stick.Core;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure the player's.</summary>
[NotBuilt]
public partial class SPlayer : Component
{
    /// <summary>The player of the running level.</summary>
    public static SPlayer instance;

    public SController controller;
    public PInitSettings initSettings;

    public void InitializePlayer() => controller.InitializeWithSettings(initSettings);

    /// <summary>As the player turns it now.</summary>
    public void ApplyTorque() => controller.ApplyTorque(controller.torqueInput);
}
