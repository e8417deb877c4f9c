namespace Mirevale.Ui.Effects;

[NotBuilt]
public class UIEffects : Component
{
    public static UIEffects inst;

    public void Init() => inst = this;
}
