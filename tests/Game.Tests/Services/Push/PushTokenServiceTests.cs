using Mirevale.Online;
using Mirevale.Services.Push;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Services.Push;

public class PushTokenServiceTests
{
    /// <param name="seconds">The time between the login and the first token.</param>
    [Theory]
    [InlineData(PushStatus.Available, 5, true)]
    [InlineData(PushStatus.Available, 16, false, "timed out")]
    [InlineData(PushStatus.Unresolved, 5, false, "unresolved", "timed out")]
    [InlineData(PushStatus.NotAvailable, 5, false)]
    public void Tokens_that_arrive_in_time_are_sent_to_the_server(PushStatus status, double seconds, bool isSent, params string[] errors)
    {
        using var log = new EngineLogRecorder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.AllowError("[PushTokenService]");
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        var phone = new Phone(status);
        var service = new PushTokenService(phone);
        service.Init();
        Task sending = service.TrySendPushToken();
        play.Wait(seconds);
        phone.SendToken("first");
        phone.SendToken("second");   // sent at the next login
        play.Wait(16);
        Assert.True(sending.IsCompletedSuccessfully);
        Assert.Equal(isSent ? 1 : 0, server.RequestedPaths.Count(ApiPaths.PushRegister.Equals));
        Assert.Equal(errors.Length, log.Errors.Count);
        Assert.All(errors.Zip(log.Errors), static pair => Assert.Contains(pair.First, pair.Second));
    }

    sealed class Phone(PushStatus status) : IPushService
    {
        public event Action<string>? TokenReceived;

        public Task<PushStatus> CheckDependencies() => Task.FromResult(status);

        public void SendToken(string token) => TokenReceived?.Invoke(token);
    }
}
