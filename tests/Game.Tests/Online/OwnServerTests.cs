using System.Diagnostics;
using Mirevale.Online;
using Mirevale.Online.Reach;

namespace Mirevale.Tests.Online;

public sealed class OwnServerTests : IDisposable
{
    const string Variable = "mirevale_Server";

    public OwnServerTests() => Environment.SetEnvironmentVariable(Variable, "own");

    public void Dispose() => Environment.SetEnvironmentVariable(Variable, null);

    [OnLinux]
    public void It_wakes_up_behind_the_menu_and_comes_back_after_a_crash()
    {
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        play.Allow("/config");   // these may be on their way
        play.Allow("[ApiClient]");
        using (Process kill = Process.Start("pkill", ["-KILL", "-f", "--", $"--private {Files.Data}"]))
            kill.WaitForExit();
        play.Until(static () => !InternetChecker.Inst.IsConnected.Value);
        play.Until(static () => InternetChecker.Inst.IsConnected.Value);
    }
}
