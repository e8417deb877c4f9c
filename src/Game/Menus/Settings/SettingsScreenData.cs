namespace Mirevale.Menus.Settings;

public class SettingsScreenData : IContainerData
{
    public bool OpensAccountTab;
}
