using Mirevale.Online.SignIn;

namespace Mirevale.DevTools.Features;

/// <summary>Asks the player who has invited them, as after the first login.</summary>
public class TestReferrerPlugin : FeatureTest
{
    static async Task<string> OpenScreen()
    {
        var closed = new TaskCompletionSource();
        ScreenManager.inst.Create(new EnterReferrerScreenData { OnClose = closed.SetResult });
        await closed.Task;
        return "Closed";
    }

    [Template("DevTools/Features/TestReferrerPlugin")]
    static SceneObject Template()
    {
        var test = new TestReferrerPlugin();
        return test.CreateCard([], test.CreateButton("EnterReferrerScreen", OpenScreen));
    }
}
