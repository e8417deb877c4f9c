namespace Mirevale.Online.Profiles;

/// <summary>The UI elements of a statistic.</summary>
public class ProfileStatContainer : Component
{
    public Label NameText;
    public Label ValueText;
    public Image Icon;
}
