using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Editor;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Ends the game by force, again and again, while a map is edited and saved. The editor must then find all that was kept before, and the saved map is whole.</summary>
class EditorKills : IBench
{
    const int Rounds = 100;

    public string Budget => "nothing lost but the last seconds";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            EditForEver(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("kills").FullName;
        var dice = new Random(1);
        (int kept, int saved) = (0, 0);
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = GameBeside.Start(this, folder);
            (int, int) before = (kept, saved);
            (kept, saved) = (-1, -1);
            while (kept < 0 && game.StandardOutput.ReadLine() is { } line)
                Note(line);
            if (kept < before.Item1 || saved < before.Item2)
                throw new InvalidDataException($"Round {round}: there were {before} objects, kept and saved, and now ({kept}, {saved}). See {folder}");
            game.WaitForExit(dice.Next(500));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                Note(line);
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {kept} objects kept, {saved} of them saved");
        Directory.Delete(folder, recursive: true);

        void Note(string line)
        {
            if (line.Split(' ') is ["saved", var count, "."])
                saved = int.Parse(count);
            else if (line.Split(' ') is ["kept", var all, "."])
                kept = int.Parse(all);
        }
    }

    static void EditForEver(string data)
    {
        using Play play = Repository.StartGame(new() { Data = data });
        MapController map = MapManager.inst.MapControllers.FirstOrDefault() ?? play.Result(MapManager.inst.CreateNewMap());
        Console.WriteLine($"saved {play.Result(map.LoadSavedCopy()).Content.Value.GetList("Objects")?.Count ?? 0} .");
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
