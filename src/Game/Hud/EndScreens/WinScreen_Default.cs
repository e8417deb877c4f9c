namespace Mirevale.Hud.EndScreens;

[NotBuilt]
public class WinScreen_Default : UIContainer<WinScreenData>
{
    public override void Init()
    {
    }

    public override void OnShow()
    {
    }

    public override void OnHide()
    {
    }
}
