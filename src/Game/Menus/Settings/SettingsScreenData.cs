namespace Mirevale.Menus.Settings;

public class SettingsScreenData : IContainerData
{
    /// <summary>Opens with the account in place of the game's settings.</summary>
    public bool IsAccount;
}
