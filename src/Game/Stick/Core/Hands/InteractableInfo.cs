namespace Mirevale.Stick.Core.Hands;

public class InteractableInfo
{
    public Sprite? InteractIcon;
    public string InteractText = "";   // in the player's language
}
