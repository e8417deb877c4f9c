namespace Mirevale.DevTools.Features;

/// <summary>Requests a server's statistics.</summary>
public class TestApi : ServerTest
{
    async Task<string> SendRequest()
    {
        WebResponse answer = await Web.Send(new() { Address = Url, Seconds = 10 });
        string kind = answer.IsTimeout ? "Timeout" : answer.Status == 0 ? "ConnectionError" : "ProtocolError";
        return answer.IsSuccess ? $"Success: {answer.Text}" : $"Failed: {kind}, Error: {answer.Error}, Code: {answer.Status}";
    }

    [Template("DevTools/Features/TestApi")]
    static SceneObject Template()
    {
        var test = new TestApi();
        return test.CreateCard([], test.CreateButton("GET stats", test.SendRequest));
    }
}
