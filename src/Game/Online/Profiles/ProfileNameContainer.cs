namespace Mirevale.Online.Profiles;

/// <summary>The UI elements of a player's name.</summary>
public class ProfileNameContainer : Component
{
    public Label NameText;
    public Label? PlayerIdText;   // null if only the name is shown
}
