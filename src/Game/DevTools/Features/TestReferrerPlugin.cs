using Mirevale.Online.SignIn;

namespace Mirevale.DevTools.Features;

/// <summary>Opens the screen that asks players after their first login who invited them.</summary>
public class TestReferrerPlugin : FeatureTest
{
    static async Task<string> OpenScreen()
    {
        var screenClosed = new TaskCompletionSource();
        ScreenManager.inst.Create(new EnterReferrerScreenData { OnClose = screenClosed.SetResult });
        await screenClosed.Task;
        return "Closed";
    }

    [Template("DevTools/Features/TestReferrerPlugin")]
    static SceneObject Build()
    {
        var test = new TestReferrerPlugin();
        return test.CreateCard([], test.CreateButton("EnterReferrerScreen", OpenScreen));
    }
}
