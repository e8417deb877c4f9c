using Mirevale.Stick.Core;

namespace Mirevale.Stick.Behaviour;

/// <summary>What an enemy feels, and what it does about it.</summary>
[NotBuilt]
public class StickStateController : Component
{
    public void Initialize(SController controller)
    {
    }
}
