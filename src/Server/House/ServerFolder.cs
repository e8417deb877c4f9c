using System.Security.Cryptography;

namespace Mirevale.Server.House;

/// <summary>All that a server keeps. It belongs to one server at a time, and only its owner can read it.</summary>
public sealed class ServerFolder : IDisposable
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const int KeyLength = 32;

    readonly string _path;
    readonly FileStream _claim;

    ServerFolder(string path, FileStream claim, bool hasHost)
    {
        (_path, _claim) = (path, claim);
        Key = ReadKey();
        Settings = hasHost ? Settings.Read(At("Settings.json")) : new();
    }

    /// <summary>Signs whatever the server hands out and must know again.</summary>
    public byte[] Key { get; }

    public Settings Settings { get; }

    /// <param name="patience">For a predecessor that is just ending.</param>
    /// <param name="hasHost">Somebody who sets something, and mends what he has mistyped.</param>
    public static async Task<ServerFolder> Claim(string path, TimeSpan patience, CancellationToken end = default, bool hasHost = true)
    {
        FileStream claim = await Take(path, patience, end);
        try
        {
            return new(path, claim, hasHost);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            claim.Dispose();
            throw CannotKeep(path, e);
        }
    }

    public string At(string name) => Path.Combine(_path, name);

    /// <summary>The former file is replaced only when the new one is whole.</summary>
    public static void Write(string path, byte[] bytes)
    {
        string fresh = path + ".new";
        using (FileStream file = CreateFile(fresh))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>A folder, unless it is there already.</summary>
    public static void Create(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, OwnerOnly | UnixFileMode.UserExecute);
    }

    public static FileStream CreateFile(string path)
    {
        var how = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            how.UnixCreateMode = OwnerOnly;
        return new(path, how);
    }

    public void Dispose() => _claim.Dispose();

    static async Task<FileStream> Take(string path, TimeSpan patience, CancellationToken end)
    {
        string claim = Path.Combine(path, "in use");
        for (long start = TimeProvider.System.GetTimestamp(); ;)
            try
            {
                Create(path);
                return new(claim, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(claim))
            {
                if (TimeProvider.System.GetElapsedTime(start) >= patience)
                    throw new CannotServe($"Another program is using {path}.");
                await Task.Delay(TimeSpan.FromSeconds(0.1), TimeProvider.System, end);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw CannotKeep(path, e);
            }
    }

    static CannotServe CannotKeep(string path, Exception why) => new($"Nothing can be kept in {path}: {why.Message}");

    byte[] ReadKey()
    {
        string path = At("Key");
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: KeyLength } key)
            return key;
        Write(path, RandomNumberGenerator.GetBytes(KeyLength));
        return File.ReadAllBytes(path);
    }
}
