using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Server.Start;

namespace Mirevale.Tests.Online;

/// <summary>The real server, in the test's own process and with a folder of its own. Games that start while it lives talk to it.</summary>
sealed class TestServer : IDisposable
{
    const string Variable = "mirevale_Server";

    readonly string _path = Directory.CreateTempSubdirectory("mirevale-server").FullName;
    readonly ServerFolder _folder;
    readonly WebApplication _app;

    /// <summary>Stands before the server: answers in its place, is late, or hands on.</summary>
    public Func<HttpContext, RequestDelegate, Task> Trouble = static (call, server) => server(call);

    /// <summary>From now on such calls fail.</summary>
    public void Refuse(string path) => Trouble = (call, server) =>
    {
        if (call.Request.Path != $"/{path}")
            return server(call);
        call.Response.StatusCode = StatusCodes.Status500InternalServerError;
        return Task.CompletedTask;
    };

    /// <summary>From now on such calls meet this fault.</summary>
    public void Cut(string path, Fault fault) => Trouble = async (call, server) =>
    {
        bool isHit = fault != Fault.None && call.Request.Path == $"/{path}";
        if (isHit)
            call.Response.Body = Stream.Null;
        if (!isHit || fault == Fault.AnswerIsLost)
            await server(call);
        if (isHit)
            call.Abort();
    };

    /// <summary>A file of its folder, as its host would change it.</summary>
    public void Write(string name, string text) => File.WriteAllText(Path.Combine(_path, name), text);

    /// <summary>The paths that were asked for, in their order.</summary>
    public readonly ConcurrentQueue<string> Calls = new();

    /// <param name="files">Of its folder, by their names.</param>
    /// <param name="hasMaps">Whether it publishes those that come with it, which takes a while.</param>
    public TestServer(bool isPrivate = false, Action<WebApplicationBuilder>? more = null, bool hasMaps = false, params (string Name, string Text)[] files)
    {
        foreach ((string name, string text) in files)
            Write(name, text);
        _folder = Finish(ServerFolder.Claim(_path, default));
        _app = ServerApp.Build(_folder, new(isPrivate), static kestrel => kestrel.Listen(IPAddress.Loopback, 0), builder =>
        {
            builder.Services.AddMvcCore().AddApplicationPart(typeof(TestServer).Assembly);   // has the example of a call
            builder.Services.AddSingleton(GameUtils.Time);   // or the game would find each token long expired
            if (!hasMaps)
                builder.Services.Remove(builder.Services.Single(static service => service.ImplementationType == typeof(BuiltInMapPublisher)));
            more?.Invoke(builder);
        }, app => app.Use(Meet));
        Beside(() => _app.StartAsync());
        Address = _app.Urls.First();
        Environment.SetEnvironmentVariable(Variable, Address);
    }

    public string Address { get; }

    /// <summary>As the host does from another terminal. Gives what he reads.</summary>
    public string Do(params string[] words)
    {
        TextWriter usual = Console.Out;
        using var read = new StringWriter();
        Console.SetOut(read);
        try
        {
            if (!HostCommands.TryRun([.. words, "--data", _path]))
                throw new ArgumentException($"The server knows no '{words[0]}'.");
        }
        finally
        {
            Console.SetOut(usual);
        }
        return $"{read}";
    }

    public IServiceProvider Services => _app.Services;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(Variable, null);
        Beside(() => _app.StopAsync());
        Beside(() => _app.DisposeAsync().AsTask());
        _folder.Dispose();
        Directory.Delete(_path, recursive: true);
    }

    async Task Meet(HttpContext call, RequestDelegate server)
    {
        Calls.Enqueue(call.Request.Path.Value!.TrimStart('/'));
        await Trouble(call, server);
    }

    static T Finish<T>(Task<T> work) => work.GetAwaiter().GetResult();

    /// <summary>The thread of the game must not wait for what wants to go on there.</summary>
    internal static void Beside(Func<Task> work)
    {
        var thread = new Thread(() => work().GetAwaiter().GetResult());
        thread.Start();
        thread.Join();
    }
}
