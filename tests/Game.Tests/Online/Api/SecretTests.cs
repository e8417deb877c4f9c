using System.Collections.Concurrent;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Mirevale.Core.Startup;
using Mirevale.Core.Storage;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;

namespace Mirevale.Tests.Online.Api;

public class SecretTests
{
    const string AdminKey = "the-key-of-the-house", PushToken = "the-address-of-the-device", Password = "the-password", Code = "CODE77";

    [Fact]
    public void Logs_never_contain_secrets()
    {
        Environment.SetEnvironmentVariable("mirevale_AdminKey", AdminKey);
        using var log = new EngineLogRecorder();
        var lines = new ServerLog();
        var secrets = new HashSet<string> { AdminKey, PushToken, Password, Code };
        using var server = new TestServer(isPrivate: true, configure: host =>
        {
            host.Logging.SetMinimumLevel(Microsoft.Extensions.Logging.LogLevel.Trace);
            host.Services.AddSingleton<ILoggerProvider>(lines);
        });
        var tokens = new ConcurrentQueue<string>();
        server.Intercept = (call, next) =>
        {
            tokens.Enqueue($"{call.Request.Headers.Authorization}".Replace("Bearer ", ""));
            return next(call);
        };
        using Play play = Play.Start();
        play.AllowError("[ApiClient]");
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        Game.GameConfigId = "without a profile";   // enables all log messages
        var client = new Client();
        Environment.SetEnvironmentVariable("mirevale_AdminKey", null);
        client.ClearJwt();
        Game.Data.Player.LastOnlineId = 0;
        play.Wait(client.TryToLogin("", needsFullAccount: false));
        play.Wait(new BackendApi(server.Address).GetConfig<MainGameConfig>("main"));
        play.Wait(client.LoginPassword(new() { Username = "mireille", Password = Password }));
        play.Wait(client.LoginEmail_VerifyCode("mireille@example.com", Code));
        play.Wait(client.RegisterPushToken(new() { Token = PushToken }));
        string address = play.WaitForResult(client.PushCloudSave(new())).Value!.PresignUploadUrl!;
        secrets.Add(address.Split("token=")[1]);
        play.Wait(Web.Send(new() { Method = "PUT", Address = address, Body = [1, 2, 3] }));
        secrets.UnionWith([GuestToken.Get(), DeviceSecret.Get()]);
        secrets.UnionWith(tokens);
        secrets.Remove("");

        Assert.InRange(secrets.Count, 8, 9);
        Assert.Contains(log.Infos, static line => line.Contains("RequestBody") && line.Contains("\"***\""));
        Assert.Contains(lines.All, static line => line.Contains(ApiPaths.CloudSavePush));
        Files.Flush();
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Files.Data, "prefs.json")));   // contains the session
        Assert.Equal([], log.Infos.Concat(log.Errors).Concat(lines.All).Where(line => secrets.Any(line.Contains)));
    }

    sealed class ServerLog : ILoggerProvider, ILogger
    {
        readonly List<string> _lines = [];

        public string[] All
        {
            get
            {
                lock (_lines)
                    return [.. _lines];
            }
        }

        public ILogger CreateLogger(string categoryName) => this;
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;
        public bool IsEnabled(Microsoft.Extensions.Logging.LogLevel logLevel) => true;

        public void Log<TState>(Microsoft.Extensions.Logging.LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
        {
            lock (_lines)
                _lines.Add($"{formatter(state, exception)} {exception}");
        }

        public void Dispose()
        {
        }
    }
}
