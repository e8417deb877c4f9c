namespace Mirevale.Services.Links;

/// <summary>Describes this device so a service can recognise it.</summary>
public class ReferrerCheckPayload
{
    public string platform = Utils.Platform == Platforms.iOS ? Platforms.iOS : Platforms.Web;
    public string lang = LocalizationUtils.GetLanguageCode(LocalizationUtils.GetDeviceLanguage(App.Culture));
    public int screenWidth = (int)App.Size.X;
    public int screenHeight = (int)App.Size.Y;
    public int hardwareConcurrency = Environment.ProcessorCount;
    public int memoryGb = SystemMemoryPowerOfTwoGB(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Returns the amount of memory in gigabytes, rounded down to a power of two.</summary>
    internal static int SystemMemoryPowerOfTwoGB(long megabytes) => 1 << BitOperations.Log2((ulong)Math.Max(1, megabytes / 1024));
}
