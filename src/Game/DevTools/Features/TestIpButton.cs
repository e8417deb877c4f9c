using System.Runtime.InteropServices;
using Mirevale.Core.Storage;
using Newtonsoft.Json;

namespace Mirevale.DevTools.Features;

/// <summary>Sends a request to a server and shows its reply. Also logs a description of this device, but doesn't send it.</summary>
public class TestIpButton : ServerTest
{
    static string UserAgent => $"{RuntimeInformation.OSDescription} {App.Version}";

    async Task<string> SendRequest()
    {
        LiteLogger.LogError(JsonConvert.SerializeObject(GetDeviceInfo(), Formatting.Indented));
        WebResponse response = await Web.Send(new() { Address = Url });
        return $"{Url} {response.Status} {response.Error}\n{response.Text}";
    }

    /// <summary>Describes the device the way a browser would.</summary>
    static object GetDeviceInfo()
    {
        ((int width, int height), (int displayWidth, int displayHeight)) = (ToIntegers(App.Size), ToIntegers(App.Display.Size));
        return new
        {
            server = new { ip = (string?)null, userAgent = UserAgent },
            screen = new { width = displayWidth, height = displayHeight, availWidth = width, availHeight = height, colorDepth = 24, pixelDepth = 24 },
            viewport = new { innerWidth = width, innerHeight = height, outerWidth = displayWidth, outerHeight = displayHeight },
            device = new
            {
                devicePixelRatio = App.Display.Scale,
                hardwareConcurrency = Environment.ProcessorCount,
                memory = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20,
                platform = RuntimeInformation.RuntimeIdentifier,
                language = App.Culture.EnglishName,
            },
            userAgent = UserAgent,
            timezone = TimeZoneInfo.Local.StandardName,
            cookieEnabled = true,
            localStorage = true,
            sessionStorage = true,
            doNotTrack = false,
            canvasFingerprint = ComputeFingerprint([width, height, .. DeviceGuid.GetGuid()]),
        };
    }

    static (int, int) ToIntegers(Vector2 size) => ((int)size.X, (int)size.Y);

    static int ComputeFingerprint(int[] parts) => parts.Aggregate(17, static (hash, part) => unchecked(hash * 23 + part));

    [Template("DevTools/Features/TestIpButton")]
    static SceneObject Build()
    {
        var test = new TestIpButton();
        return test.CreateCard([], test.CreateButton("GET invite", test.SendRequest));
    }
}
