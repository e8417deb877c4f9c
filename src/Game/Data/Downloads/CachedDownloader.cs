using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Data.Downloads;

/// <summary>Downloads small files and caches them on disk. If a download fails, falls back to the cached copy, however old it is.</summary>
public static class CachedDownloader
{
    const string CacheFolder = "Cache", MetaExtension = ".meta";
    const double Timeout = 10;   // seconds
    const long MaxBytes = 4 << 20;   // 4 MB
    const long MaxCacheBytes = 256 << 20;   // 256 MB

    static readonly TimeSpan MaxIdleTime = TimeSpan.FromDays(30);

    static readonly EngineLogger _log = new("Cache");

    /// <param name="cacheSeconds">How long a cached copy is used without asking the server.</param>
    public static Task<CachedResult<byte[]>> GetBytesAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".dat", static bytes => bytes, ct);

    public static Task<CachedResult<string>> GetTextAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".txt", Encoding.UTF8.GetString, ct);

    /// <summary>Downloads a still image, e.g. a PNG or JPEG.</summary>
    public static Task<CachedResult<Texture>> GetTextureAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".tex", static bytes => Texture.DecodeForDisplay(bytes, GameCommon.MaxPictureSide), ct);

    /// <summary>Downloads an animated WebP image.</summary>
    public static Task<CachedResult<Video>> GetVideoAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".vid", static bytes => Video.Open(bytes, GameCommon.MaxPictureSide), ct);

    /// <summary>Deletes cached files that haven't been read for a long time, and those read longest ago if the cache is too large. On disks that don't record when a file was read, goes by the file's age.</summary>
    public static async Task DeleteUnused()
    {
        DateTime cutoff = Clock.UtcNow - MaxIdleTime;
        try
        {
            await Worker.Run(async () =>
            {
                long totalBytes = 0;
                foreach (FileInfo file in (await Files.List(CacheFolder)).Select(static path => new FileInfo(Path.Combine(Files.Data, path))).OrderByDescending(static file => file.LastAccessTimeUtc))
                    if ((totalBytes += file.Length) > MaxCacheBytes || file.LastAccessTimeUtc < cutoff)
                        await Files.Delete(file.FullName);
            });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"Can't delete unused files from the cache: {e.Message}");
        }
    }

    /// <param name="decode">Decodes the file, or returns null if its data is invalid. Invalid data isn't cached.</param>
    static async Task<CachedResult<T>> Get<T>(string url, int cacheSeconds, string extension, Func<byte[], T?> decode, CancellationToken ct) where T : class
    {
        string cachePath = Path.Combine(CacheFolder, HashUrl(url) + extension);
        try
        {
            if (await IsCacheValidAsync(cachePath, cacheSeconds) && await ReadCached() is { } fresh)
                return CachedResult<T>.Ok(fresh);
            WebResponse response = await Web.Send(new() { Address = url, TimeoutSeconds = Timeout, MaxBytes = MaxBytes, Cancel = ct });
            ct.ThrowIfCancellationRequested();
            if (!response.IsSuccess)
            {
                _log.Warning($"Failed to fetch {url}: {response.Error}");
                return await ReadCached() is { } stale ? CachedResult<T>.Ok(stale) : CachedResult<T>.Fail($"Failed to download and no cache: {response.Error}");
            }
            if (await Worker.Run(() => decode(response.Bytes)) is not { } value)
                return CachedResult<T>.Fail($"Can't decode {url}.");
            await SaveToCache(cachePath, response.Bytes);
            return CachedResult<T>.Ok(value);
        }
        catch (Exception e)
        {
            return CachedResult<T>.Fail($"{e}");
        }

        async Task<T?> ReadCached() => await Files.Read(cachePath) is { } bytes ? await Worker.Run(() => decode(bytes)) : null;
    }

    /// <summary>Caches a download. If this fails, e.g. because the disk is full, the download can still be used.</summary>
    static async Task SaveToCache(string cachePath, byte[] bytes)
    {
        try
        {
            await Files.Write(cachePath, bytes);
            await Files.Write(cachePath + MetaExtension, $"{new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds()}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"Can't cache {cachePath}: {e.Message}");
        }
    }

    /// <summary>Returns whether a cached copy is recent enough, or false if its date can't be read.</summary>
    static async Task<bool> IsCacheValidAsync(string cachePath, int cacheSeconds) =>
        double.TryParse(await Files.ReadText(cachePath + MetaExtension), CultureInfo.InvariantCulture, out double time)
        && (Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds - Math.Truncate(time) < cacheSeconds;

    static string HashUrl(string url) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(url)));
}
