namespace Mirevale.Online.Profiles;

public class ProfileNameContainer : Component
{
    public Label NameText;
    public Label? PlayerIdText;   // null if only the name is shown
}
