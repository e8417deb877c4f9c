using Mirevale.Ui.Widgets;

namespace Mirevale.Tests.Ui.Widgets;

public class HangingSignTests
{
    [Fact]
    public void Signs_swing_when_their_card_moves()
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
