using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsScreen : UIContainer<NewsScreenData>
{
    public CloseButton CloseButton;
    public VirtualList<NewsEntryDescription> Views;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow() => Views.Draw(Data.Entries);

    public override void OnHide()
    {
    }

    static ListRow<NewsEntryDescription> CreateRow()
    {
        NewsEntryView view = NewsEntryView.Build();
        return new(view.Button, view.Draw);
    }

    [Screen(typeof(NewsScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new NewsScreen();
        return UiKit.Page(screen, UiKit.Title("News"), screen.CloseButton = UiKit.CloseButton(), screen.Views = UiKit.VirtualList<NewsEntryDescription>(CreateRow));
    }
}
