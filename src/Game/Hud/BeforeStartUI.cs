namespace Mirevale.Hud;

/// <summary>What is offered while the player waits for his start.</summary>
[NotBuilt]
public class BeforeStartUI : UIContainer<BeforeStartScreenData>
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
