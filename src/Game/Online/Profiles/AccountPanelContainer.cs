namespace Mirevale.Online.Profiles;

/// <summary>The UI elements of a player's card.</summary>
public class AccountPanelContainer : Component
{
    public MButton Button;   // the whole card
    public ProfileNameController PlayerNameController;
    public ProfileIconController IconController;
}
