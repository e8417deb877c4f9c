using Mirevale.Core.Storage;
using Mirevale.Unused.Storage;

namespace Mirevale.Tests.Core.Storage;

public sealed class StorageTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    [Fact]
    public void Checksums_are_the_same_for_bytes_files_and_streams()
    {
        using var folder = new TemporaryDataFolder();
        byte[] bytes = [.. "123456789"u8];
        string file = Path.Combine(Files.Data, "file");
        File.WriteAllBytes(file, bytes);

        Assert.Equal([0xCBF43926, 0xCBF43926, 0xCBF43926],
            [CRC32.ComputeChecksum(bytes), CRC32.ComputeChecksumFromFile(file), CRC32.ComputeChecksumFromStream(new MemoryStream(bytes))]);
        Assert.Equal([0u, 0u, 0u], [CRC32.ComputeChecksum([]), CRC32.ComputeChecksumFromFile(file + "?"), CRC32.ComputeChecksumFromStream(null)]);
        Assert.Equal(["Stream is null!"], _lines.Errors);
    }

    [Fact]
    public void Folders_are_copied_with_everything_in_them()
    {
        using var folder = new TemporaryDataFolder();
        string from = Path.Combine(Files.Data, "Maps"), to = Path.Combine(Files.Data, "Data/Maps"), file = Path.Combine(from, "1/a/map.json");
        FileUtils.MakeSureDirectoryForFileExists(file);
        File.WriteAllText(file, "old");
        FileUtils.CopyDirectory(from, to, overwrite: false);
        File.WriteAllText(file, "new");

        Assert.Throws<IOException>(() => FileUtils.CopyDirectory(from, to, overwrite: false));
        Assert.Equal("old", File.ReadAllText(Path.Combine(to, "1/a/map.json")));
        FileUtils.CopyDirectory(from, to, overwrite: true);
        Assert.Equal("new", File.ReadAllText(Path.Combine(to, "1/a/map.json")));

        FileUtils.CopyDirectory(from + "?", to + "?", overwrite: true);
        Assert.False(Directory.Exists(to + "?"));
        Assert.Equal([$"Source directory does not exist: {from}?"], _lines.Errors);
    }

    [Fact]
    public void Device_ID_and_guest_token_are_kept()
    {
        using var folder = new TemporaryDataFolder();
        string device = DeviceGuid.GetGuid(), token = GuestToken.Get();
        Loop.Begin();

        Assert.Equal((device, token), (DeviceGuid.GetGuid(), GuestToken.Get()));
        GuestToken.Clear();
        Loop.Begin();
        Assert.Equal(device, DeviceGuid.GetGuid());
        Assert.NotEqual(token, GuestToken.Get());
        Assert.True(Guid.TryParseExact(GuestToken.Get(), "D", out _));
    }

    [Fact]
    public void Streams_store_numbers_and_length_prefixed_strings()
    {
        var stream = new MemoryStream();
        stream.WriteInt32(-2);
        stream.WriteString("a");
        stream.WriteString("é");
        Assert.Equal("FEFFFFFF" + "0100000061" + "02000000C3A9", Convert.ToHexString(stream.ToArray()));

        stream.Position = 0;
        Assert.Equal(-2, stream.ReadInt32());
        stream.SkipStringUnicode();
        Assert.Equal("é", stream.ReadString());
        Assert.Throws<EndOfStreamException>(() => stream.ReadByteSafe());
        Assert.Throws<EndOfStreamException>(() => stream.ReadInt32());
    }

    [Fact]
    public void Objects_can_be_saved_and_loaded()
    {
        using var folder = new TemporaryDataFolder();
        var saves = new SaveManager("Notes");
        saves.SaveAsync(new Currency(CurrencyType.Coins, 5), "coins.json").Forget();
        File.WriteAllText(Path.Combine(Files.Data, "Notes/broken.json"), "5");

        Assert.Equal(5, Load("coins.json")!.Amount);
        Assert.Null(Load("none.json"));
        Assert.Empty(_lines.Errors);
        Assert.Null(Load("broken.json"));
        Assert.StartsWith("[SaveManager] Load exception!\nJSON:\n5\n", Assert.Single(_lines.Errors));

        Currency? Load(string name)
        {
            Task<Currency?> load = saves.LoadAsync<Currency>(name);
            Loop.Frame(2);
            return load.GetAwaiter().GetResult();
        }
    }
}
