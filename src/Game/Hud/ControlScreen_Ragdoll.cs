using Mirevale.Stick.Core;

namespace Mirevale.Hud;

/// <summary>The controls of the free figure. They lie below all others for the whole level.</summary>
[NotBuilt]
public class ControlScreen_Ragdoll : ControlScreen
{
    public void Setup(SController stick)
    {
    }
}
