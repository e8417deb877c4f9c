namespace Mirevale.Menus.Settings;

public class SettingsScreenData : IContainerData
{
    public bool IsAccount;   // opens the account tab
}
