using System.Security.Cryptography;

namespace Mirevale.Server.Core;

/// <summary>The folder where the server stores all its data. Only one server can use it at a time, and other users can't read it.</summary>
public sealed class ServerFolder : IDisposable
{
    const UnixFileMode OwnerReadWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const int KeyLength = 32;

    readonly string _path;
    readonly FileStream _lockFile;

    ServerFolder(string path, FileStream lockFile, bool hasHost)
    {
        (_path, _lockFile) = (path, lockFile);
        Key = ReadOrCreateKey(hasHost);
        Settings = hasHost ? Settings.Read(GetPath("Settings.json")) : new();
    }

    /// <summary>The secret key for signing tokens and hashing.</summary>
    public byte[] Key { get; }

    public Settings Settings { get; }

    /// <param name="timeout">How long to wait for a previous server to exit.</param>
    /// <param name="hasHost">Whether there is a host to edit the settings file and fix errors in it. If not, the defaults apply.</param>
    public static async Task<ServerFolder> Claim(string path, TimeSpan timeout, CancellationToken cancellationToken = default, bool hasHost = true)
    {
        FileStream lockFile = await Lock(path, timeout, cancellationToken);
        try
        {
            return new(path, lockFile, hasHost);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            lockFile.Dispose();
            throw CreateWriteError(path, e);
        }
    }

    public string GetPath(string name) => Path.Combine(_path, name);

    /// <summary>Writes a file. An old version is only replaced once the new one is complete.</summary>
    public static void Write(string path, byte[] bytes)
    {
        string temporary = path + ".new";
        using (FileStream file = CreateFile(temporary))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Creates a folder only the current user can access, unless it already exists.</summary>
    public static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, OwnerReadWrite | UnixFileMode.UserExecute);
    }

    public static FileStream CreateFile(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerReadWrite;
        return new(path, options);
    }

    public void Dispose() => _lockFile.Dispose();

    static async Task<FileStream> Lock(string path, TimeSpan timeout, CancellationToken cancellationToken)
    {
        string lockFile = Path.Combine(path, "in use");
        for (long start = TimeProvider.System.GetTimestamp(); ;)
            try
            {
                CreateFolder(path);
                return new(lockFile, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(lockFile))
            {
                if (TimeProvider.System.GetElapsedTime(start) >= timeout)
                    throw new HostException($"A server is already running with the data in {path}.");
                await Task.Delay(TimeSpan.FromSeconds(0.1), TimeProvider.System, cancellationToken);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw CreateWriteError(path, e);
            }
    }

    static HostException CreateWriteError(string path, Exception cause) => new($"Can't write to {path}: {cause.Message}");

    byte[] ReadOrCreateKey(bool hasHost)
    {
        string path = GetPath("Key");
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: KeyLength } key)
            return key;
        if (hasHost && Directory.EnumerateFiles(_path, "Server*.db").Any())   // a private server finds its owner without a key
            throw new HostException($"{path} is missing or damaged. Without it, players can't sign in to their accounts. Restore it from a backup, or use a new folder to start over.");
        Write(path, RandomNumberGenerator.GetBytes(KeyLength));
        return File.ReadAllBytes(path);
    }
}
