using Mirevale.Stick.Core;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure an enemy.</summary>
[NotBuilt]
public class SEnemy : Component
{
    /// <summary>The level isn't won before it is dead.</summary>
    public bool IsKillToWin = true;
    public SController controller;
    public PInitSettings startSettings;

    public void ConfigureEnemy()
    {
    }
}
