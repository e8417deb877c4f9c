namespace Mirevale.Online.Profiles;

public class AccountPanelContainer : Component
{
    public MButton Button;   // covers the whole card
    public ProfileNameController PlayerNameController;
    public ProfileIconController IconController;
}
