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
    public void With_all_debug_lines_on_no_secret_stands_in_any_log()
    {
        Environment.SetEnvironmentVariable("mirevale_AdminKey", AdminKey);
        using var log = new EngineLines();
        var lines = new ServerLines();
        var secrets = new HashSet<string> { AdminKey, PushToken, Password, Code };
        using var server = new TestServer(isPrivate: true, more: host =>
        {
            host.Logging.SetMinimumLevel(Microsoft.Extensions.Logging.LogLevel.Trace);
            host.Services.AddSingleton<ILoggerProvider>(lines);
        });
        var tokens = new ConcurrentQueue<string>();
        server.Trouble = (call, next) =>
        {
            tokens.Enqueue($"{call.Request.Headers.Authorization}".Replace("Bearer ", ""));
            return next(call);
        };
        using Play play = Play.Start();
        play.AllowError("[ApiClient]");
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        Game.GameConfigId = "without a profile";   // then everything is logged
        var client = new Client();
        Environment.SetEnvironmentVariable("mirevale_AdminKey", null);
        client.ClearJwt();
        Game.Data.Player.LastOnlineId = 0;
        play.Wait(client.TryToLogin("", needsFullAccount: false));
        play.Wait(new BackendApi(server.Address).GetConfig<MainGameConfig>("main"));
        play.Wait(client.LoginPassword(new() { Username = "mireille", Password = Password }));
        play.Wait(client.LoginEmail_VerifyCode("mireille@example.com", Code));
        play.Wait(client.RegisterPushToken(new() { Token = PushToken }));
        string address = play.Result(client.PushCloudSave(new())).Value!.PresignUploadUrl!;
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
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Files.Data, "prefs.json")));   // with the session in it
        Assert.Equal([], log.Infos.Concat(log.Errors).Concat(lines.All).Where(line => secrets.Any(line.Contains)));
    }

    sealed class ServerLines : ILoggerProvider, ILogger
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
