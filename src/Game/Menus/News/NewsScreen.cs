using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

/// <summary>All pages of the news, to choose from.</summary>
public class NewsScreen : UIContainer<NewsScreenData>
{
    public CloseButton CloseButton;
    public LongList<NewsEntryDescription> Views;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow() => Views.Draw(Data.Entries);

    public override void OnHide()
    {
    }

    static ListRow<NewsEntryDescription> Row()
    {
        Label title = Make.Line(), date = Make.Small();
        UINotificationDrawer badge = Make.Badge();
        NewsEntryDescription? shown = null;
        MButton row = Make.EntryButton([Make.Icon("news", 40), Make.Column(title, date).Growing(), Make.Icon("next", 32)]).With(badge);
        row.OnClickEvent += () =>
        {
            ScreenManager.inst.Create(new NewsViewScreenData { Description = shown! });
            badge.Draw(false, null);
        };
        return new(row, entry =>
        {
            shown = entry;
            (title.Text, date.Text) = (RichText.Escape(entry.Title), MFormat.FormatCalendarDate(entry.Date));
            badge.Draw(NewsManager.IsEntryNew(entry), null);
        });
    }

    [Screen(typeof(NewsScreenData))]
    static SceneObject Screen()
    {
        var screen = new NewsScreen();
        return Make.Page(screen, Make.Title("News"), screen.CloseButton = Make.CloseButton(), screen.Views = Make.LongList<NewsEntryDescription>(Row));
    }
}
