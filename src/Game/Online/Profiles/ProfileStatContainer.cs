namespace Mirevale.Online.Profiles;

public class ProfileStatContainer : Component
{
    public Label NameText;
    public Label ValueText;
    public Image Icon;
}
