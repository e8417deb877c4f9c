using Mirevale.Menus.PlayModes;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Ui.Screens;

public class OrientationChangeTests
{
    [Fact]
    public void Open_screens_adapt_to_the_new_orientation()
    {
        using Play play = Menu.Open();
        Func<UIContainer>[] screens =
        [
            () => ScreenManager.inst.Create(new PlayModeScreenData())!,
            () => ScreenManager.inst.Create(Assets.Get<Template>("Prefabs/Campaign/Rules")!, new BasicScreenData()),
        ];
        foreach (Func<UIContainer> open in screens)
            foreach (Vector2 window in new Vector2[] { new(720, 1280), new(1280, 720) })
            {
                UIContainer screen = open();
                play.Wait(1);
                ((BareHost)Loop.Host).Size = window;
                string layoutAfterChange = DescribeLayout(screen);
                Assert.Equal(DescribeLayout(open()), layoutAfterChange);
            }

        string DescribeLayout(UIContainer screen)
        {
            play.Wait(1);
            var texts = new List<Label>();
            screen.GetAllInChildren(texts);
            string layout = string.Join('\n', texts.Select(static text => $"{text.Text}: {text.Object.Position}"));
            screen.Hide();
            play.Wait(0.5);
            return layout;
        }
    }
}
