using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;

namespace Bench;

/// <summary>Imports thousands of damaged map packages. None may take long or use much memory.</summary>
class PackagesBenchmark : IBenchmark
{
    const int CopyCount = 20_000;

    public string Budget => "1 s per package; at most 1 GB of memory";

    public void Run()
    {
        EngineLog.Sink = static (_, _) => { };   // most damaged packages log errors
        using Play play = GameSetup.StartGame();
        play.AllowError("");
        OrderedDictionary<string, byte[]> files = CreateFiles();
        byte[] package = MapPackage.Pack(files);
        var random = new Random(1);
        int imported = 0;
        double longestImport = 0;
        for (int i = 0; i < CopyCount; i++)
        {
            byte[] copy = i % 2 == 0 ? Damage(package) : MapPackage.Pack(files.Select(file => KeyValuePair.Create(file.Key, random.Next(3) == 0 ? Damage(file.Value) : file.Value)));
            long start = Stopwatch.GetTimestamp();
            Task<MapController> import = MapManager.inst.ImportFromBytes(copy, MapManager.MapStorageLocation.Main);
            play.Until(() => import.IsCompleted);
            longestImport = Math.Max(longestImport, Stopwatch.GetElapsedTime(start).TotalSeconds);
            imported += import.Exception == null ? 1 : 0;
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{CopyCount} damaged packages: {imported} imported, the others rejected; the slowest took {longestImport:0.000} s; peak memory {process.PeakWorkingSet64 / 1e6:0} MB");

        byte[] Damage(byte[] original)
        {
            byte[] bytes = [.. original];
            for (int i = random.Next(1, 5); i > 0 && bytes.Length > 0; i--)
                if (random.Next(10) == 0)
                    bytes = bytes[..random.Next(bytes.Length)];
                else
                    bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            return bytes;
        }
    }

    static OrderedDictionary<string, byte[]> CreateFiles()
    {
        var map = new MapController(new(Guid.NewGuid()), "");
        map.Model.Content.SetTag("Objects", TagsBenchmark.CreateObjects(200));
        map.SetIcon(new(64, 36));
        return map.ToFiles();
    }
}
