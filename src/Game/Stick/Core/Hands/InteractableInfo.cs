namespace Mirevale.Stick.Core.Hands;

public class InteractableInfo
{
    public Sprite? InteractIcon;

    /// <summary>In the player's language.</summary>
    public string InteractText = "";
}
