namespace Mirevale.Online.Profiles;

/// <summary>What is seen of who somebody is.</summary>
public class ProfileNameContainer : Component
{
    public Label NameText;

    /// <summary>Not everywhere.</summary>
    public Label? PlayerIdText;
}
