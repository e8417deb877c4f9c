namespace Mirevale.Gameplay.Roles;

/// <summary>Makes a figure a friend of the player.</summary>
[NotBuilt]
public class SAlly : Component
{
    public void Init()
    {
    }
}
