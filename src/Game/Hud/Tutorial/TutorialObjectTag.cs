namespace Mirevale.Hud.Tutorial;

/// <summary>The name under which the tutorial finds an object.</summary>
[NotBuilt]
public class TutorialObjectTag : Component
{
    public string Tag = "";

    public void TryInit()
    {
    }
}
