namespace Mirevale.Online.Profiles;

/// <summary>The parts of a player's card.</summary>
public class AccountPanelContainer : Component
{
    /// <summary>The whole of it.</summary>
    public MButton Button;
    public ProfileNameController PlayerNameController;
    public ProfileIconController IconController;
}
