namespace Mirevale.Online.Profiles;

/// <summary>What is seen of a statistic.</summary>
public class ProfileStatContainer : Component
{
    public Label NameText;
    public Label ValueText;
    public Image Icon;
}
