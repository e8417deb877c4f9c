using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Editor;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Repeatedly kills the game while a map is being edited and saved. The editor must restore everything that was autosaved, and the saved map must be intact.</summary>
class EditorCrashBenchmark : IBenchmark
{
    const int Rounds = 100;

    public string Budget => "only the last few seconds of editing are lost";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            EditForever(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("kills").FullName;
        var random = new Random(1);
        (int autosavedCount, int savedCount) = (0, 0);
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = BenchmarkGame.Start(this, folder);
            (int, int) previous = (autosavedCount, savedCount);
            (autosavedCount, savedCount) = (-1, -1);
            while (autosavedCount < 0 && game.StandardOutput.ReadLine() is { } line)
                ParseReport(line);
            if (autosavedCount < previous.Item1 || savedCount < previous.Item2)
                throw new InvalidDataException($"Round {round}: the autosave and the saved map had {previous} objects, but now ({autosavedCount}, {savedCount}). See {folder}");
            game.WaitForExit(random.Next(500));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                ParseReport(line);
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {autosavedCount} objects autosaved, {savedCount} of them saved");
        Directory.Delete(folder, recursive: true);

        void ParseReport(string line)
        {
            if (line.Split(' ') is ["saved", var count, "."])
                savedCount = int.Parse(count);
            else if (line.Split(' ') is ["kept", var all, "."])
                autosavedCount = int.Parse(all);
        }
    }

    static void EditForever(string data)
    {
        using Play play = GameSetup.StartGame(new() { DataFolder = data });
        MapController map = MapManager.inst.MapControllers.FirstOrDefault() ?? play.WaitForResult(MapManager.inst.CreateNewMap());
        Console.WriteLine($"saved {play.WaitForResult(map.LoadSavedCopy()).Content.Value.GetList("Objects")?.Count ?? 0} .");
        Game.LoadMapEditor(new() { MapId = map.Model.FileId }).Forget();
        play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        MapEditor editor = MapEditor.inst;
        SO_MapObjectInfo start = Game.contentManager.MapObjectInfos.Find(static kind => kind.Type == MapObjectType.JumpStage)!;
        for (int i = 1; ; i++)
        {
            Console.WriteLine($"kept {editor.Map.Objects.Count} .");
            editor.Create(start);
            play.Wait(3.5);
            Files.Flush();
            if (i % 3 != 0)
                continue;
            play.Wait(editor.Save());
            Console.WriteLine($"saved {editor.Map.Objects.Count} .");
        }
    }
}
