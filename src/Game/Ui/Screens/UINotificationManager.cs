namespace Mirevale.Ui.Screens;

[NotBuilt]
public class UINotificationManager : Component
{
    public static UINotificationManager inst;
}
