using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Tests.Gameplay;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Online.Api;

public class ApiCallTests
{
    const string AdminKey = "mirevale_AdminKey";

    /// <summary>The request the server receives for each call, whether the player is notified of failures, and whether failures are reported.</summary>
    static readonly (string Seen, Func<Client, Task> Call)[] Calls =
    [
        ("POST player/get 2x, token, notice, report", static client => client.GetPlayerData(new())),
        ("POST auth/login/guest 1x, notice, report", static client => client.Auth_Guest()),
        ("POST auth/login/apple 1x, notice, report", static client => client.Auth_Apple("")),
        ("POST auth/login/google-play 1x, notice, report", static client => client.Auth_GooglePlay("")),
        ("POST auth/email/send 1x, notice, report", static client => client.LoginEmail_SendCode("")),
        ("POST auth/email/verify 1x, notice, report", static client => client.LoginEmail_VerifyCode("", "")),
        ("POST auth/login/password 1x, key, notice, report", static client => client.LoginPassword(new())),
        ("POST player/username/available 1x, notice, report", static client => client.CheckUsernameAvailable(new())),
        ("POST player/referrer/check 1x, token, notice, report", static client => client.CheckReferrer(new())),
        ("POST player/referrer/claim 1x, token, report", static client => client.ClaimReferrer(new())),
        ("GET player/auth-code 1x, token, notice, report", static client => client.GetAuthCode()),
        ("POST player/stats/update 1x, token, report", static client => client.UpdateStats(new())),
        ("POST player/cloudsave/push 1x, token, report", static client => client.PushCloudSave(new())),
        ("POST push/register 2x, token, report", static client => client.RegisterPushToken(new())),
        ("GET maps/7/download 2x, token, notice", static client => client.Download(7)),
        ("POST maps/publish 1x, token, file map.zip application/zip 3, report", static client => client.Publish([1, 2, 3], new())),
    ];

    [Fact]
    public void Calls_use_the_right_options()
    {
        Environment.SetEnvironmentVariable(AdminKey, "secret");
        using var server = new TestServer();
        using Play play = Play.Start();
        Environment.SetEnvironmentVariable(AdminKey, null);
        play.AllowError("[ApiClient]");
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        List<string> reportedErrors = GameEventRecorder.Start();
        var requests = new ConcurrentQueue<string>();
        server.Intercept = async (call, _) =>
        {
            requests.Enqueue(await Describe(call.Request));
            call.Response.StatusCode = 500;
        };

        var seen = new List<string>();
        foreach ((_, Func<Client, Task> call) in Calls)
        {
            requests.Clear();
            reportedErrors.Clear();
            play.Wait(call(Network.ApiClient!));
            string[] apiRequests = [.. requests.Where(static request => request.Contains(' '))];
            seen.Add(string.Format(Assert.Single(apiRequests.Distinct()), apiRequests.Length) + (CloseNotifications() ? ", notice" : "") + (reportedErrors.Count > 0 ? ", report" : ""));
        }
        Assert.Equal(Calls.Select(static expected => expected.Seen), seen);
    }

    [Fact]
    public void Uploads_have_a_longer_timeout()
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        server.Intercept = static async (call, _) =>
        {
            await Task.Delay(TimeSpan.FromSeconds(5.5), TimeProvider.System);
            await call.Response.WriteAsync("{}");
        };
        Task<Response<CloudSavePushResponse>> save = Network.ApiClient!.PushCloudSave(new());
        Assert.True(play.WaitForResult(Network.ApiClient.Publish([], new())).ResponseSuccess);
        Assert.True(play.WaitForResult(save).ResponseSuccess);
    }

    /// <summary>Describes a request, or returns an empty string if the game makes it automatically.</summary>
    static async Task<string> Describe(HttpRequest request)
    {
        if (request.Path == "/health" || request.Path == "/config")
            return "";
        string text = $"{request.Method} {request.Path.Value![1..]} {{0}}x";
        if (request.Headers.Authorization.ToString().StartsWith("Bearer ey"))
            text += ", token";
        if (request.Headers[GameCommon.AdminKeyHeader] == "secret")
            text += ", key";
        if (request.HasFormContentType)
            foreach (IFormFile file in (await request.ReadFormAsync()).Files)
                text += $", {file.Name} {file.FileName} {file.ContentType} {file.Length}";
        return text;
    }

    static bool CloseNotifications()
    {
        var notices = new List<UINotification>();
        Scenes.All(notices);
        notices.ForEach(static notice => notice.Object.Destroy());
        return notices.Count > 0;
    }
}
