using Mirevale.Ui.Widgets;

namespace Mirevale.Tests.Ui.Widgets;

public class HangingSignTests
{
    [Fact]
    public void A_sign_lags_behind_its_card_and_comes_to_rest()
    {
        Loop.Begin();
        UiRect card = UiRect.Fill(), board = UiRect.Fill();
        Scenes.Active.Add(new("canvas") { new Canvas(), new SceneObject("card") { card, new SceneObject("sign") { board, new HangingSignPhysics { sign = board, pivotPanel = card } } } });
        Loop.Frame(300);
        Assert.Equal(0, board.Object.LocalAngle, 0.1f);
        for (int i = 0; i < 5; i++)
        {
            card.Shift += new Vector2(100, 0);
            Loop.Frame(1);
        }
        Assert.InRange(board.Object.LocalAngle, -70, -0.5f);
        Loop.Frame(300);
        Assert.Equal(0, board.Object.LocalAngle, 0.1f);
    }
}
