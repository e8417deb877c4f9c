namespace Mirevale.Hud.EndScreens;

[NotBuilt]
public class LoseScreen_Default : UIContainer<LoseScreenData>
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
