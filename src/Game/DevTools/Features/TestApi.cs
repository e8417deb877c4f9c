namespace Mirevale.DevTools.Features;

/// <summary>Requests a server's statistics.</summary>
public class TestApi : ServerTest
{
    async Task<string> SendRequest()
    {
        WebResponse response = await Web.Send(new() { Address = Url, TimeoutSeconds = 10 });
        string errorType = response.IsTimeout ? "Timeout" : response.Status == 0 ? "ConnectionError" : "ProtocolError";
        return response.IsSuccess ? $"Success: {response.Text}" : $"Failed: {errorType}, Error: {response.Error}, Code: {response.Status}";
    }

    [Template("DevTools/Features/TestApi")]
    static SceneObject Build()
    {
        var test = new TestApi();
        return test.CreateCard([], test.CreateButton("GET stats", test.SendRequest));
    }
}
