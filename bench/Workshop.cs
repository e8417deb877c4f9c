using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens;
using Mirevale.Workshop.Browser;
using Mirevale.Workshop.Gallery;

namespace Bench;

/// <summary>Turns the pages of the workshop, each with fifteen maps and their pictures.</summary>
class Workshop : IBench
{
    const int Maps = 45, Pages = 100;

    readonly List<MapView> _tiles = [];

    public string Budget => "a page stands after 100 ms; no frame above 10 ms while its pictures come; 30 MB more after 100 pages";

    static WorkshopContainer_MapBrowser Browser => Scenes.First<WorkshopContainer_MapBrowser>()!;

    public void Run()
    {
        using var server = new TestServer(isPrivate: true);
        Publish(server.Services);
        using Play play = LiveHost.Start();
        ScreenManager.inst.Create(new MapBrowserScreenData());
        Rest();
        play.Tap("Browse");
        Rest();
        for (int page = 1; page <= Pages; page++)
        {
            (double stands, double slowest) = Turn();
            if (page is 1 or 2 or 10 or 50 or Pages)
                Console.WriteLine($"page {page}: stands in a frame of {stands:0.0} ms, the slowest with its pictures took {slowest:0.0} ms; {Memory():0} MB");
        }
    }

    /// <summary>Gives the frame in which the tiles come, and the slowest after it, until all pictures are seen.</summary>
    (double Stands, double Slowest) Turn()
    {
        string before = Browser.PageText.Text;
        (Browser.NextButton.IsInteractable ? Browser.NextButton : Browser.PreviousButton).Click();
        double stands = 0, slowest = 0;
        while (Browser.PageText.Text == before)
            stands = LiveHost.WorkOfFrame();
        while (!AllSeen())
            slowest = Math.Max(slowest, LiveHost.WorkOfFrame());
        return (stands, slowest);
    }

    static void Rest()
    {
        for (int i = 0; i < 60; i++)
            LiveHost.Frame();
    }

    bool AllSeen()
    {
        _tiles.Clear();
        Scenes.All(_tiles);
        return _tiles.TrueForAll(static tile => tile.PreviewImage.TargetImage is { Enabled: true, Sprite: not null });
    }

    static double Memory()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    static void Publish(IServiceProvider services)
    {
        using IServiceScope call = services.CreateScope();
        int maker = call.ServiceProvider.GetRequiredService<PlayerStore>().Create();
        MapStorage mapStorage = call.ServiceProvider.GetRequiredService<MapStorage>();
        string[] pictures = Directory.GetFiles(Path.Combine(Repository.Root, "src/Server/Files/Maps"), "*.jpg");
        using SqliteConnection db = services.GetRequiredService<Database>().Open();
        for (int map = 1; map <= Maps; map++)
        {
            db.Execute("""
                INSERT INTO maps (id, file, creator, created, name, description, words, tags, size, pictures, icon, price)
                VALUES (@map, @file, @maker, @map, @name, '', '', '[]', 1000, 0, 1, 0)
                """, new { map, file = $"{Guid.NewGuid()}", maker, name = $"Map {map}" });
            string icon = mapStorage.GetPicturePath(map, MapFiles.Icon);
            Directory.CreateDirectory(Path.GetDirectoryName(icon)!);
            File.Copy(pictures[map % pictures.Length], icon);
        }
    }
}
