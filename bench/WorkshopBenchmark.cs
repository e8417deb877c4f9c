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

/// <summary>Measures how smoothly players can browse the workshop, with 15 maps and their pictures on each page.</summary>
class WorkshopBenchmark : IBenchmark
{
    const int MapCount = 45, PageCount = 100;

    readonly List<MapView> _tiles = [];

    public string Budget => "100 ms to turn a page; no frame above 10 ms while its pictures load; at most 30 MB more after 100 pages";

    static WorkshopContainer_MapBrowser Browser => Scenes.First<WorkshopContainer_MapBrowser>()!;

    public void Run()
    {
        using var server = new TestServer(isPrivate: true);
        AddMaps(server.Services);
        using Play play = RealTimeHost.Start();
        ScreenManager.inst.Create(new MapBrowserScreenData());
        RunFrames();
        play.Tap("Browse");
        RunFrames();
        for (int page = 1; page <= PageCount; page++)
        {
            (double firstFrame, double longestFrame) = TurnPage();
            if (page is 1 or 2 or 10 or 50 or PageCount)
                Console.WriteLine($"page {page}: first frame {firstFrame:0.0} ms, longest frame while the pictures load {longestFrame:0.0} ms; {GetUsedMegabytes():0} MB");
        }
    }

    /// <summary>Turns the page. Returns how long the first frame with the new maps takes, and the longest one until all pictures are visible, in milliseconds.</summary>
    (double FirstFrame, double LongestFrame) TurnPage()
    {
        string previousPage = Browser.PageText.Text;
        (Browser.NextButton.IsInteractable ? Browser.NextButton : Browser.PreviousButton).Click();
        double firstFrame = 0, longestFrame = 0;
        while (Browser.PageText.Text == previousPage)
            firstFrame = RealTimeHost.MeasureFrameWork();
        while (!AreAllPicturesVisible())
            longestFrame = Math.Max(longestFrame, RealTimeHost.MeasureFrameWork());
        return (firstFrame, longestFrame);
    }

    static void RunFrames()
    {
        for (int i = 0; i < 60; i++)
            RealTimeHost.RunFrame();
    }

    bool AreAllPicturesVisible()
    {
        _tiles.Clear();
        Scenes.All(_tiles);
        return _tiles.TrueForAll(static tile => tile.PreviewImage.TargetImage is { Enabled: true, Sprite: not null });
    }

    static double GetUsedMegabytes()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    static void AddMaps(IServiceProvider services)
    {
        using IServiceScope scope = services.CreateScope();
        int creator = scope.ServiceProvider.GetRequiredService<PlayerStore>().Create();
        MapStorage mapStorage = scope.ServiceProvider.GetRequiredService<MapStorage>();
        string[] pictures = Directory.GetFiles(Path.Combine(GameSetup.RepositoryFolder, "src/Server/Files/Maps"), "*.jpg");
        using SqliteConnection db = services.GetRequiredService<Database>().Open();
        for (int map = 1; map <= MapCount; map++)
        {
            db.Execute("""
                INSERT INTO maps (id, file, creator, created, name, description, words, tags, size, pictures, icon, price)
                VALUES (@map, @file, @creator, @map, @name, '', '', '[]', 1000, 0, 1, 0)
                """, new { map, file = $"{Guid.NewGuid()}", creator, name = $"Map {map}" });
            string icon = mapStorage.GetPicturePath(map, MapFiles.Icon);
            Directory.CreateDirectory(Path.GetDirectoryName(icon)!);
            File.Copy(pictures[map % pictures.Length], icon);
        }
    }
}
