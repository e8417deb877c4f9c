using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Server.Start;

namespace Mirevale.Tests.Online;

/// <summary>Runs the real server inside the test, with its own folder. Games connect to it until it's disposed.</summary>
sealed class TestServer : IDisposable
{
    const string EnvironmentVariable = "mirevale_Server";

    readonly string _path = Directory.CreateTempSubdirectory("mirevale-server").FullName;
    readonly ServerFolder _folder;
    readonly WebApplication _app;

    /// <summary>Receives each request before the server does. Can answer, delay or drop it.</summary>
    public Func<HttpContext, RequestDelegate, Task> Intercept = static (call, server) => server(call);

    /// <summary>Makes all further requests for this path fail.</summary>
    public void FailRequests(string path) => Intercept = (call, server) =>
    {
        if (call.Request.Path != $"/{path}")
            return server(call);
        call.Response.StatusCode = StatusCodes.Status500InternalServerError;
        return Task.CompletedTask;
    };

    /// <summary>Simulates a network fault for all further requests for this path.</summary>
    public void SetFault(string path, NetworkFault fault) => Intercept = async (call, server) =>
    {
        bool isAffected = fault != NetworkFault.None && call.Request.Path == $"/{path}";
        if (isAffected)
            call.Response.Body = Stream.Null;
        if (!isAffected || fault == NetworkFault.ResponseLost)
            await server(call);
        if (isAffected)
            call.Abort();
    };

    /// <summary>Writes a file to the server's folder, as its host would.</summary>
    public void WriteFile(string name, string text) => File.WriteAllText(Path.Combine(_path, name), text);

    /// <summary>The paths of all requests so far, in chronological order.</summary>
    public readonly ConcurrentQueue<string> RequestedPaths = new();

    /// <param name="files">Additional files in the server's folder.</param>
    /// <param name="hasMaps">Whether to publish the built-in maps, which takes a while.</param>
    public TestServer(bool isPrivate = false, Action<WebApplicationBuilder>? configure = null, bool hasMaps = false, params (string Name, string Text)[] files)
    {
        foreach ((string name, string text) in files)
            WriteFile(name, text);
        _folder = GetResult(ServerFolder.Claim(_path, default));
        _app = ServerApp.Build(_folder, new(isPrivate), static kestrel => kestrel.Listen(IPAddress.Loopback, 0), builder =>
        {
            builder.Services.AddMvcCore().AddApplicationPart(typeof(TestServer).Assembly);   // contains the API call used as an example
            builder.Services.AddSingleton(GameUtils.Time);   // otherwise, all tokens would have expired by the game's clock
            if (!hasMaps)
                builder.Services.Remove(builder.Services.Single(static service => service.ImplementationType == typeof(BuiltInMapPublisher)));
            configure?.Invoke(builder);
        }, app => app.Use(HandleRequest));
        RunOnOwnThread(() => _app.StartAsync());
        Address = _app.Urls.First();
        Environment.SetEnvironmentVariable(EnvironmentVariable, Address);
    }

    public string Address { get; }

    /// <summary>Runs a command as if the host had typed it in a terminal, and returns its output.</summary>
    public string RunCommand(params string[] args)
    {
        TextWriter originalOutput = Console.Out;
        using var output = new StringWriter();
        Console.SetOut(output);
        try
        {
            if (!HostCommands.TryRun([.. args, "--data", _path]))
                throw new ArgumentException($"The server knows no '{args[0]}'.");
        }
        finally
        {
            Console.SetOut(originalOutput);
        }
        return $"{output}";
    }

    public IServiceProvider Services => _app.Services;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(EnvironmentVariable, null);
        RunOnOwnThread(() => _app.StopAsync());
        RunOnOwnThread(() => _app.DisposeAsync().AsTask());
        _folder.Dispose();
        Directory.Delete(_path, recursive: true);
    }

    async Task HandleRequest(HttpContext call, RequestDelegate server)
    {
        RequestedPaths.Enqueue(call.Request.Path.Value!.TrimStart('/'));
        await Intercept(call, server);
    }

    static T GetResult<T>(Task<T> work) => work.GetAwaiter().GetResult();

    /// <summary>Runs a task on its own thread, because waiting for it on the game's thread could cause a deadlock.</summary>
    internal static void RunOnOwnThread(Func<Task> work)
    {
        var thread = new Thread(() => work().GetAwaiter().GetResult());
        thread.Start();
        thread.Join();
    }
}
