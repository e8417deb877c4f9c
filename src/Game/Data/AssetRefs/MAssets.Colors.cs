namespace Mirevale.Data.AssetRefs;

public partial class MAssets
{
    public static class Colors
    {
        public static Color TextNotificationGreen => GetColor("NotificationGreen");
        public static Color TextNotificationRed => GetColor("NotificationRed");
        public static Color OrbelleText => GetColor("OrbelleText");
        public static Color UrlText => GetColor("UrlText");
    }
}
