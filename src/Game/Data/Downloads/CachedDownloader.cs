using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Data.Downloads;

/// <summary>Small things from the web, kept on this device: asked for again they need no request, and without a connection an old copy will do.</summary>
public static class CachedDownloader
{
    const string CacheFolder = "Cache", Meta = ".meta";
    const double Timeout = 10;
    const long MostBytes = 4 << 20;

    static readonly TimeSpan Life = TimeSpan.FromDays(30);

    static readonly EngineLogger _log = new("Cache");

    /// <param name="cacheSeconds">A younger copy is taken without asking.</param>
    public static Task<CachedResult<byte[]>> GetBytesAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".dat", static bytes => bytes, ct);

    public static Task<CachedResult<string>> GetTextAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".txt", Encoding.UTF8.GetString, ct);

    /// <summary>A PNG or JPEG, to be shown.</summary>
    public static Task<CachedResult<Texture>> GetTextureAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".tex", static bytes => Texture.DecodeForDisplay(bytes, GameCommon.MaxPictureSide), ct);

    /// <summary>An animated WebP.</summary>
    public static Task<CachedResult<Video>> GetVideoAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".vid", static bytes => Video.Open(bytes, GameCommon.MaxPictureSide), ct);

    /// <summary>What the player hasn't looked at for long. On a disk that doesn't note it, what came long ago.</summary>
    public static async Task DropUnused()
    {
        DateTime limit = Clock.UtcNow - Life;
        try
        {
            await Worker.Run(async () =>
            {
                foreach (string file in await Files.List(CacheFolder))
                    if (File.GetLastAccessTimeUtc(Path.Combine(Files.Data, file)) < limit)
                        await Files.Delete(file);
            });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"Old copies can't be deleted: {e.Message}");
        }
    }

    /// <param name="read">Gives null for bytes without use, of which no copy is kept.</param>
    static async Task<CachedResult<T>> Get<T>(string url, int cacheSeconds, string extension, Func<byte[], T?> read, CancellationToken ct) where T : class
    {
        string copy = Path.Combine(CacheFolder, HashUrl(url) + extension);
        try
        {
            if (await IsCacheValidAsync(copy, cacheSeconds) && await Kept() is { } young)
                return CachedResult<T>.Ok(young);
            WebAnswer answer = await Web.Send(new() { Address = url, Seconds = Timeout, MaxBytes = MostBytes, Cancel = ct });
            ct.ThrowIfCancellationRequested();
            if (!answer.IsSuccess)
            {
                _log.Warning($"Failed to fetch {url}: {answer.Error}");
                return await Kept() is { } old ? CachedResult<T>.Ok(old) : CachedResult<T>.Fail($"Failed to download and no cache: {answer.Error}");
            }
            if (await Worker.Run(() => read(answer.Bytes)) is not { } value)
                return CachedResult<T>.Fail($"{url} can't be read.");
            await Keep(copy, answer.Bytes);
            return CachedResult<T>.Ok(value);
        }
        catch (Exception e)
        {
            return CachedResult<T>.Fail($"{e}");
        }

        async Task<T?> Kept() => await Files.Read(copy) is { } bytes ? await Worker.Run(() => read(bytes)) : null;
    }

    /// <summary>A full disk costs the copy, and not what was asked for.</summary>
    static async Task Keep(string copy, byte[] bytes)
    {
        try
        {
            await Files.Write(copy, bytes);
            await Files.Write(copy + Meta, $"{new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds()}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"{copy} can't be kept: {e.Message}");
        }
    }

    /// <summary>A date that can't be read has passed.</summary>
    static async Task<bool> IsCacheValidAsync(string copy, int cacheSeconds) =>
        double.TryParse(await Files.ReadText(copy + Meta), CultureInfo.InvariantCulture, out double time)
        && (Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds - Math.Truncate(time) < cacheSeconds;

    static string HashUrl(string url) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(url)));
}
