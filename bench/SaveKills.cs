using System.Diagnostics;
using Engine;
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

/// <summary>
/// Ends the game by force, again and again, while saves are pushed, chosen and given up. Each has a number, which stands in its progress and in its map.
/// The next start must find one of the last two whole, and the other one with those that are kept, or in the cloud.
/// </summary>
class SaveKills : IBench
{
    const int Rounds = 100;

    public string Budget => "no save lost or damaged";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            ChangeForEver(data);
            return;
        }
        Assets.Root = Repository.Content;
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        using var server = new TestServer(configure: static server => server.Services.AddSingleton<TimeProvider>(new HastyTime()));
        using var computer = new TestComputer(server);
        int player = TestComputer.CreatePlayer(server), choices = 0, farewells = 0;
        string cloud = Directory.CreateDirectory(server.Services.GetRequiredService<ServerFolder>().GetPath("Saves")).FullName;
        var dice = new Random(1);
        (int Here, int Other) last = (0, 0);
        for (int round = 0; round <= Rounds; round++)
        {
            computer.SignIn(player);
            using Process game = GameBeside.Start(this, computer.Data);
            List<int> found = [];
            while (game.StandardOutput.ReadLine() is { } line && line != "ready")
                if (int.TryParse(line, out int number))
                    found.Add(number);
            found.AddRange(Directory.GetFiles(cloud, "*.zip").Select(NumberInCloud));
            if (found.Count == 0 || found[0] != last.Here && found[0] != last.Other || !found.Contains(last.Here) || last.Other <= last.Here && !found.Contains(last.Other))
                throw new InvalidDataException($"Round {round}: there were {last}, and now {string.Join(' ', found)}. See {computer.Data}");
            last = (found[0], found[0]);
            game.WaitForExit(dice.Next(4000));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                if (line.Split(' ') is [var deed, var here, var other, "."])
                {
                    last = (int.Parse(here), int.Parse(other));
                    _ = deed == "chooses" ? choices++ : farewells++;
                }
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills during {choices} choices and {farewells} farewells");
    }

    /// <summary>Logs out and begins anew, and then chooses between the new save and the one in the cloud.</summary>
    static void ChangeForEver(string data)
    {
        using Play play = Repository.StartGame(new() { Data = data, DeveloperMode = true });
        List<int> found = [.. SaveFolder.KeptSaves.Prepend(Path.Combine(data, SaveFolder.Current)).Select(NumberIn)];
        found.ForEach(Console.WriteLine);
        Console.WriteLine("ready");
        var dice = new Random(Environment.ProcessId);
        for (int next = found.Max() + 1; ; next++)
        {
            play.Until(static () => Game.IsInitialized && (IsAsked || Game.Data.Meta is { LastCloudSaveTime: not null, LastCloudSaveHash: not (null or SaveHash.Pending) }), within: 100);
            (Game game, int here) = (Game.Inst, NumberOf(Game.Data));
            if (ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out UIContainer? question))
            {
                int other = NumberOf(((CloudSaveScreen)question!).Selected.Data);
                next = Math.Max(next, other + 1);
                play.Wait(1);
                if (dice.Next(2) == 0)
                    play.Tap("This computer");
                play.Tap("Play on with this");
                play.Wait(1);
                Console.WriteLine($"chooses {here} {other} .");
                play.Tap("Yes");
            }
            else
            {
                Console.WriteLine($"leaves {here} {next} .");
                Dictionary<string, string> session = ApiClient.SessionKeys.ToDictionary(static key => key, static key => Prefs.Text(key));
                Task farewell = Network.ApiClient!.PushSaveBeforeLogOut();
                play.Until(() => farewell.IsCompleted, within: 20);
                Network.ApiClient.LogOut();
                foreach ((string key, string value) in session)
                    Prefs.Set(key, value);
                game.ResetGameFromSave(new() { Gameplay = { Levels = [new() { Id = $"{next}", Wins = 1 }] } }, removeMaps: true, keepClientAuthState: true, Map(next)).Forget();
            }
            play.Until(() => Game.Inst != game, within: 20);
        }
    }

    static bool IsAsked => ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out _);

    static int NumberOf(DataContainer_Game save) => int.TryParse(save.Gameplay.Levels.Find(static level => level.Wins > 0)?.Id, out int number) ? number : 0;

    static int NumberInCloud(string package)
    {
        (byte[] progress, IReadOnlyDictionary<string, byte[]> files) = CloudPackage.Unpack(File.ReadAllBytes(package));
        return Check(progress, files);
    }

    /// <summary>0 for one that was never saved.</summary>
    static int NumberIn(string folder) => !File.Exists($"{folder}/{SaveFolder.Progress}") ? 0 : Check(File.ReadAllBytes($"{folder}/{SaveFolder.Progress}"),
        Directory.CreateDirectory($"{folder}/{MapManager.MapsFolder}").EnumerateFiles("*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(folder, file.FullName), static file => File.ReadAllBytes(file.FullName)));

    /// <summary>Fails if the map isn't whole, or belongs to another save.</summary>
    static int Check(byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        int number = NumberOf(DataManager.ReadModel(progress)!);
        bool isWhole = number == 0 ? files.Count == 0 : Map(number).All(file => file.Key.EndsWith("Meta.json") ? files.ContainsKey(file.Key) : files.GetValueOrDefault(file.Key)?.SequenceEqual(file.Value) == true);
        return isWhole ? number : throw new InvalidDataException($"Save {number} has the files {string.Join(' ', files.Keys)}");
    }

    static Dictionary<string, byte[]> Map(int number)
    {
        var id = new Guid(number, 0, 0, new byte[8]);
        var map = new MapController(new(id) { Meta = { Name = $"{number}" } }, "");
        map.Model.Content.SetTag("Objects", Tags.Objects(1000 + number));
        map.Icon.LoadFromBytes(new byte[500_000 + number]);
        return map.ToFiles().ToDictionary(file => $"{MapManager.MapsFolder}/{id}/{file.Key}", static file => file.Value);
    }
}
