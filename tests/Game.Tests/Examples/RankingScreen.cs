using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;
using Mirevale.Ui.Widgets.Lists;

namespace Mirevale.Tests.Examples;

public class RankingScreen : UIContainer<RankingScreenData>
{
    public MButton CloseButton;
    public TextField Search;
    public VirtualList<string> Rows;   // only creates visible rows

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Search.Changed = _ => Draw();
    }

    public override void OnShow() => Draw();
    public override void OnHide() { }

    void Draw() => Rows.Draw([.. Data.Players.Where(name => name.Contains(Search.Text))]);

    static ListRow<string> Row()
    {
        Label name = UiKit.Line();
        return new(UiKit.Entry([UiKit.Icon("trophy", 40), name.Growing()]), player => name.Text = RichText.Escape(player));
    }

    [Screen(typeof(RankingScreenData))]
    static SceneObject Screen()
    {
        var screen = new RankingScreen();
        return UiKit.Page(screen, UiKit.Title("Leaderboard.Title"), screen.CloseButton = UiKit.CloseButton(),
            screen.Search = UiKit.TextField("Search.Go"), screen.Rows = UiKit.VirtualList<string>(Row));
    }
}
