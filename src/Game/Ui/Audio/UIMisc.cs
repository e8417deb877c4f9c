namespace Mirevale.Ui.Audio;

[NotBuilt]
public class UIMisc : Component
{
    public static UIMisc Instance;

    public void Init() => Instance = this;
}
