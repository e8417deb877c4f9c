using Mirevale.Economy.News;
using Mirevale.Menus.News;
using Mirevale.Online.Connection;
using Mirevale.Tests.Online;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Tests.Economy.News;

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
    public void Unsupported_news_blocks_are_skipped()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(files: ("News.json", Feed[..(Feed.Length / 2)]));
        using (Play play = Start())
        {
            play.Wait(NewsManager.Inst.OpenScreen());
            play.Wait(0.5);
            Assert.Equal(0, NewsManager.Inst.GetNotificationNewsCount());
            Assert.NotNull(Scenes.First<MessageScreen>());

            server.WriteFile("News.json", Feed);
            play.Wait(NewsManager.Inst.OpenScreen());
            play.Wait(0.5);
            var texts = new List<Label>();
            Scenes.First<NewsView>()!.Container.GetAllInChildren(texts);
            Assert.Equal([RichText.Escape("<b>Title</b>"), "Below", ""], texts.Select(static text => text.Text));
            Assert.Equal(1, NewsManager.Inst.GetNotificationNewsCount());
        }
        using Play next = Start();
        next.Until(static () => NewsManager.Inst.GetNotificationNewsCount() == 1);
    }

    [Fact]
    public void News_cannot_open_files_on_this_computer()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(files: ("News.json", """{ "News": [{ "Blocks": [{ "Type": "Gallery", "Elements": [{ "Type": "Button", "Link": "//evil.example/share/map.zip" }] }] }] }"""));
        using Play play = Start();
        play.Wait(NewsManager.Inst.OpenScreen());
        play.Wait(0.5);
        Scenes.First<NewsElementView_Button>()!.Button.Click();
        Assert.Empty(App.OpenRequests);
    }

    [Theory]
    [InlineData("en", "The workshop is open")]
    [InlineData("de", "Die Werkstatt hat auf")]
    public void First_news_page_starts_with_a_video(string language, string title)
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer();
        using Play play = Start();
        play.Wait(NewsManager.Inst.Load());
        Game.Localization.SetLanguage(Game.Data.Settings.Language = language);
        play.Wait(NewsManager.Inst.OpenScreen());
        play.Until(static () => Scenes.First<VideoLoader>() is { IsPlaying.Value: true });
        Assert.Equal(title, Scenes.First<NewsBlockView_Title>()!.Text.Text);
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.AllowError("can't be read");
        play.Until(static () => InternetChecker.Inst.IsConnected.Value);
        return play;
    }
}
