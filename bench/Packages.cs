using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;

namespace Bench;

/// <summary>A map's package that comes damaged: as it lay on a bad disk, or as somebody packed it who means harm.</summary>
class Packages : IBench
{
    const int Copies = 20_000;

    public string Budget => "each within 1 s, all within 1 GB";

    public void Run()
    {
        EngineLog.Sink = static (_, _) => { };   // nearly each has its error lines
        using Play play = Repository.StartGame();
        play.AllowError("");
        OrderedDictionary<string, byte[]> files = Files();
        byte[] package = MapPackage.Pack(files);
        var dice = new Random(1);
        int used = 0;
        double longest = 0;
        for (int i = 0; i < Copies; i++)
        {
            byte[] copy = i % 2 == 0 ? Damaged(package) : MapPackage.Pack(files.Select(file => KeyValuePair.Create(file.Key, dice.Next(3) == 0 ? Damaged(file.Value) : file.Value)));
            long start = Stopwatch.GetTimestamp();
            Task<MapController> import = MapManager.inst.ImportFromBytes(copy, MapManager.MapStorageLocation.Main);
            play.Until(() => import.IsCompleted);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalSeconds);
            used += import.Exception == null ? 1 : 0;
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{Copies} copies: {used} used, the others refused; the longest took {longest:0.000} s; at most {process.PeakWorkingSet64 / 1e6:0} MB");

        byte[] Damaged(byte[] whole)
        {
            byte[] bytes = [.. whole];
            for (int i = dice.Next(1, 5); i > 0 && bytes.Length > 0; i--)
                if (dice.Next(10) == 0)
                    bytes = bytes[..dice.Next(bytes.Length)];
                else
                    bytes[dice.Next(bytes.Length)] = (byte)dice.Next(256);
            return bytes;
        }
    }

    static OrderedDictionary<string, byte[]> Files()
    {
        var map = new MapController(new(Guid.NewGuid()), "");
        map.Model.Content.SetTag("Objects", Tags.Objects(200));
        map.SetIcon(new(64, 36));
        return map.ToFiles();
    }
}
