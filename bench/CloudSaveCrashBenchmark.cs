using System.Diagnostics;
using Engine;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Core;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.CloudSaves;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Repeatedly kills the game while it uploads, replaces and discards saves. At the next start, one of the last two must be in use, and the other must have been kept, either locally or in the cloud.</summary>
class CloudSaveCrashBenchmark : IBenchmark
{
    const int Rounds = 100;

    public string Budget => "no save lost or damaged";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            ReplaceSavesForever(data);
            return;
        }
        Assets.Root = GameSetup.ContentFolder;
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        using var server = new TestServer(configure: static server => server.Services.AddSingleton<TimeProvider>(new FastForwardTime())
            .PostConfigure<RateLimiterOptions>(static limits => limits.GlobalLimiter = null));   // the game runs too fast for the limits
        using var computer = new TestComputer(server);
        int player = TestComputer.CreatePlayer(server), choices = 0, logOuts = 0;
        string cloudFolder = Directory.CreateDirectory(server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")).FullName;
        var random = new Random(1);
        (int Here, int Other) last = (0, 0);
        for (int round = 0; round <= Rounds; round++)
        {
            computer.SignIn(player);
            using Process game = BenchmarkGame.Start(this, computer.DataFolder);
            List<int> found = [];
            while (game.StandardOutput.ReadLine() is { } line && line != "ready")
                if (int.TryParse(line, out int number))
                    found.Add(number);
            found.AddRange(Directory.GetFiles(cloudFolder, "*.zip").Select(GetNumberInCloud));
            if (found.Count == 0 || found[0] != last.Here && found[0] != last.Other || !found.Contains(last.Here) || last.Other <= last.Here && !found.Contains(last.Other))
                throw new InvalidDataException($"Round {round}: expected the saves {last}, but found {string.Join(' ', found)}. See {computer.DataFolder}");
            last = (found[0], found[0]);
            game.WaitForExit(random.Next(4000));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                if (line.Split(' ') is [var action, var currentNumber, var otherNumber, "."])
                {
                    last = (int.Parse(currentNumber), int.Parse(otherNumber));
                    _ = action == "chooses" ? choices++ : logOuts++;
                }
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills during {choices} choices and {logOuts} logouts");
    }

    /// <summary>Alternates between logging out with a new save and choosing between that save and the one in the cloud.</summary>
    static void ReplaceSavesForever(string data)
    {
        using Play play = GameSetup.StartGame(new() { DataFolder = data, DeveloperMode = true });
        List<int> found = [.. SaveFolder.KeptSaves.Prepend(Path.Combine(data, SaveFolder.Current)).Select(GetNumberInFolder)];
        found.ForEach(Console.WriteLine);
        Console.WriteLine("ready");
        var random = new Random(Environment.ProcessId);
        for (int next = found.Max() + 1; ; next++)
        {
            play.Until(static () => Game.IsInitialized && (IsChoiceShown || Game.Data.Meta is { LastCloudSaveTime: not null, LastCloudSaveHash: not (null or SaveHash.Pending) }), within: 100);
            (Game game, int currentNumber) = (Game.Inst, GetNumber(Game.Data));
            if (ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out UIContainer? choiceScreen))
            {
                int otherNumber = GetNumber(((CloudSaveScreen)choiceScreen!).Selected.Data);
                next = Math.Max(next, otherNumber + 1);
                play.Wait(1);
                if (random.Next(2) == 0)
                    play.Tap("This computer");
                play.Tap("CloudSave.PlayOn");
                play.Wait(1);
                Console.WriteLine($"chooses {currentNumber} {otherNumber} .");
                play.Tap("Yes");
            }
            else
            {
                Console.WriteLine($"leaves {currentNumber} {next} .");
                Dictionary<string, string> session = ApiClient.SessionKeys.ToDictionary(static key => key, static key => Prefs.Text(key));
                Task push = Network.ApiClient!.PushSaveBeforeLogOut();
                play.Until(() => push.IsCompleted, within: 20);
                Network.ApiClient.LogOut();
                foreach ((string key, string value) in session)
                    Prefs.Set(key, value);
                game.ResetGameFromSave(new() { Gameplay = { Levels = [new() { Id = $"{next}", Wins = 1 }] } }, removeMaps: true, keepClientAuthState: true, CreateMapFiles(next)).Forget();
            }
            play.Until(() => Game.Inst != game, within: 20);
        }
    }

    static bool IsChoiceShown => ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out _);

    /// <summary>Returns the number that identifies the save. It is stored as the ID of the only level won.</summary>
    static int GetNumber(DataContainer_Game save) => int.TryParse(save.Gameplay.Levels.Find(static level => level.Wins > 0)?.Id, out int number) ? number : 0;

    static int GetNumberInCloud(string package)
    {
        (byte[] progress, IReadOnlyDictionary<string, byte[]> files) = CloudPackage.Unpack(File.ReadAllBytes(package));
        return GetCheckedNumber(progress, files);
    }

    /// <summary>Returns the number of the save in this folder, or 0 if there is none.</summary>
    static int GetNumberInFolder(string folder) => !File.Exists($"{folder}/{SaveFolder.ProgressFile}") ? 0 : GetCheckedNumber(File.ReadAllBytes($"{folder}/{SaveFolder.ProgressFile}"),
        Directory.CreateDirectory($"{folder}/{MapManager.MapsFolder}").EnumerateFiles("*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(folder, file.FullName), static file => File.ReadAllBytes(file.FullName)));

    /// <summary>Returns the save's number. Throws if its map is incomplete or belongs to another save.</summary>
    static int GetCheckedNumber(byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        int number = GetNumber(DataManager.ReadModel(progress)!);
        bool isIntact = number == 0 ? files.Count == 0 : CreateMapFiles(number).All(file => file.Key.EndsWith("Meta.json") ? files.ContainsKey(file.Key) : files.GetValueOrDefault(file.Key)?.SequenceEqual(file.Value) == true);
        return isIntact ? number : throw new InvalidDataException($"Save {number} has the files {string.Join(' ', files.Keys)}");
    }

    static Dictionary<string, byte[]> CreateMapFiles(int number)
    {
        var id = new Guid(number, 0, 0, new byte[8]);
        var map = new MapController(new(id) { Meta = { Name = $"{number}" } }, "");
        map.Model.Content.SetTag("Objects", TagsBenchmark.CreateObjects(1000 + number));
        map.Icon.LoadFromBytes(new byte[500_000 + number]);
        return map.ToFiles().ToDictionary(file => $"{MapManager.MapsFolder}/{id}/{file.Key}", static file => file.Value);
    }
}
