using Mirevale.Economy.News;
using Mirevale.Menus.News;
using Mirevale.Online.Reach;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Economy;

public class NewsTests
{
    const string Feed = """
        { "News": [
          { "Id": "undated", "Date": "soon" },
          { "Id": "odd", "Blocks": [
            { "Type": "Hologram" },
            { "Type": "Title", "Text": "Still here", "Prefab": "../../UI/Nonsense" },
            { "Type": "Title", "Text": "<b>Title</b>" },
            { "Type": "Title", "Size": "enormous" },
            { "Type": "Gallery", "Elements": [ { "Type": "Smell" }, { "Type": "Text", "Title": "Below" }, 7 ] }
          ] },
          { "Id": "second" }
        ] }
        """;

    [Fact]
    public void What_a_game_cannot_show_leaves_the_rest_of_the_page()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(files: ("News.json", Feed[..(Feed.Length / 2)]));
        using (Play play = Start())
        {
            play.Wait(NewsManager.Inst.OpenScreen());
            play.Wait(0.5);
            Assert.Equal(0, NewsManager.Inst.GetNotificationNewsCount());
            Assert.NotNull(Scenes.First<MessageScreen>());

            server.Write("News.json", Feed);
            play.Wait(NewsManager.Inst.OpenScreen());
            play.Wait(0.5);
            var texts = new List<Label>();
            Scenes.First<NewsView>()!.Container.AllBelow(texts);
            Assert.Equal([RichText.Escape("<b>Title</b>"), "Below", ""], texts.Select(static text => text.Text));
            Assert.Equal(1, NewsManager.Inst.GetNotificationNewsCount());
        }
        using Play next = Start();
        next.Until(static () => NewsManager.Inst.GetNotificationNewsCount() == 1);
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, Developer = true });
        play.Allow("can't be read");
        play.Until(static () => InternetChecker.Inst.IsConnected.Value);
        return play;
    }
}
