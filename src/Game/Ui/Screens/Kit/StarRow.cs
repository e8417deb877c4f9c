namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows how many stars the player has earned and greys out the rest.</summary>
public class StarRow : Component
{
    public void Show(int count)
    {
        for (int i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Get<Image>()!.Sprite = Assets.Get<Sprite>(i < count ? "UI/star#gold" : "UI/star#grey");
    }
}
