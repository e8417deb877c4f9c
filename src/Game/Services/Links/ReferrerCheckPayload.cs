namespace Mirevale.Services.Links;

/// <summary>Describes the device to who may have seen it before.</summary>
public class ReferrerCheckPayload
{
    public string platform = Utils.Platform == Platforms.iOS ? Platforms.iOS : Platforms.Web;
    public string lang = LocalizationUtils.GetLanguageCode(LocalizationUtils.LanguageOf(App.Culture));
    public int screenWidth = (int)App.Size.X;
    public int screenHeight = (int)App.Size.Y;
    public int hardwareConcurrency = Environment.ProcessorCount;
    public int memoryGb = SystemMemoryPowerOfTwoGB(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The largest power of two that isn't above it.</summary>
    internal static int SystemMemoryPowerOfTwoGB(long megabytes) => 1 << BitOperations.Log2((ulong)Math.Max(1, megabytes / 1024));
}
