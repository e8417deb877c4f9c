namespace Mirevale.Menus.Settings;

public class SettingsScreenData : IContainerData;
