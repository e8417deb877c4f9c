using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Data.Downloads;

/// <summary>Small things from the web, kept on this device: asked for again they need no request, and without a connection an old copy will do.</summary>
public static class CachedDownloader
{
    const string CacheFolder = "Cache", Meta = ".meta";
    const double Timeout = 10;

    static readonly EngineLogger Log = new("Cache");

    /// <param name="cacheSeconds">A younger copy is taken without asking.</param>
    public static Task<CachedResult<byte[]>> GetBytesAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".dat", static bytes => bytes, ct);

    public static Task<CachedResult<string>> GetTextAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".txt", Encoding.UTF8.GetString, ct);

    /// <summary>A PNG or JPEG.</summary>
    public static Task<CachedResult<Texture>> GetTextureAsync(string url, int cacheSeconds, CancellationToken ct = default) =>
        Get(url, cacheSeconds, ".tex", static bytes => Texture.Decode(bytes), ct);

    /// <param name="read">Gives null for bytes without use, whose copy then goes.</param>
    static async Task<CachedResult<T>> Get<T>(string url, int cacheSeconds, string extension, Func<byte[], T?> read, CancellationToken ct) where T : class
    {
        string copy = Path.Combine(CacheFolder, HashUrl(url) + extension);
        try
        {
            byte[] bytes = await GetBytesAsync_Internal(url, cacheSeconds, copy, ct);
            if (await Worker.Run(() => read(bytes)) is { } value)
                return CachedResult<T>.Ok(value);
            await Files.Delete(copy);
            await Files.Delete(copy + Meta);
            return CachedResult<T>.Fail($"{url} can't be read.");
        }
        catch (Exception e)
        {
            return CachedResult<T>.Fail($"{e}");
        }
    }

    static async Task<byte[]> GetBytesAsync_Internal(string url, int cacheSeconds, string copy, CancellationToken ct)
    {
        if (await IsCacheValidAsync(copy, cacheSeconds) && await Files.Read(copy) is { } young)
            return young;
        WebAnswer answer = await Web.Send(new() { Address = url, Seconds = Timeout, Cancel = ct });
        ct.ThrowIfCancellationRequested();
        if (answer.IsGood)
        {
            await Files.Write(copy, answer.Bytes);
            await Files.Write(copy + Meta, $"{new DateTimeOffset(Clock.Utc).ToUnixTimeSeconds()}");
            return answer.Bytes;
        }
        Log.Warning($"[Cache] Failed to fetch {url}: {answer.Problem}");
        return await Files.Read(copy) ?? throw new IOException($"Failed to download and no cache: {answer.Problem}");
    }

    /// <summary>A date that can't be read has passed.</summary>
    static async Task<bool> IsCacheValidAsync(string copy, int cacheSeconds) =>
        double.TryParse(await Files.ReadText(copy + Meta), CultureInfo.InvariantCulture, out double time)
        && (Clock.Utc - DateTime.UnixEpoch).TotalSeconds - Math.Truncate(time) < cacheSeconds;

    static string HashUrl(string url) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(url)));
}
