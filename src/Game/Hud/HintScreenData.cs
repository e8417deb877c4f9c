namespace Mirevale.Hud;

public class HintScreenData : IContainerData
{
    public UiRect Target;
    public string Text = "";
}
