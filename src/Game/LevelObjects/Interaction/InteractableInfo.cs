namespace Mirevale.LevelObjects.Interaction;

public class InteractableInfo
{
    public Sprite? InteractIcon;

    /// <summary>In the player's language.</summary>
    public string InteractText = "";
}
