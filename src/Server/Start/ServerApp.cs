using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Mvc.ModelBinding;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.Logging.Console;
using Mirevale.Server.Accounts;
using Mirevale.Server.Coins;
using Mirevale.Server.Comments;
using Mirevale.Server.Core;
using Mirevale.Server.Inbox;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Server.Reports;
using Mirevale.Server.Saves;
using BadHttpRequestException = Microsoft.AspNetCore.Http.BadHttpRequestException;

namespace Mirevale.Server.Start;

/// <summary>Builds the web application for public and private servers.</summary>
public static class ServerApp
{
    /// <summary>The limit for ordinary calls. Uploads have their own limits.</summary>
    const long MaxBodyBytes = 1 << 16;

    /// <param name="configureBuilder">Applies configuration specific to this server.</param>
    public static WebApplication Build(ServerFolder folder, ServerKind kind, Action<KestrelServerOptions> listen, Action<WebApplicationBuilder>? configureBuilder = null, Action<WebApplication>? configureApp = null)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions
        {
            ContentRootPath = AppContext.BaseDirectory,
            Args = ["--hostBuilder:reloadConfigOnChange=false"],
        });
        builder.Logging.ClearProviders().SetMinimumLevel(LogLevel.Warning).AddSimpleConsole(static line => line.SingleLine = true)
            .AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.None)   // the code that starts the server reports startup errors itself
            .AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.Warning)   // lower levels log URLs and arguments, which contain tokens
            .AddFilter("Microsoft.AspNetCore.Mvc.Infrastructure.ControllerActionInvoker", LogLevel.Warning);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MaxBodyBytes;
            listen(kestrel);
        });
        AddServices(builder.Services, folder);
        builder.Services.AddSingleton(kind);
        configureBuilder?.Invoke(builder);

        WebApplication app = builder.Build();
        app.Services.GetRequiredService<Database>();   // fail now if the database can't be opened
        configureApp?.Invoke(app);
        app.UseExceptionHandler(new ExceptionHandlerOptions
        {
            ExceptionHandler = static _ => Task.CompletedTask,   // no response body: the error is logged, unless the caller is at fault
            StatusCodeSelector = static problem => (problem as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status500InternalServerError,
            SuppressDiagnosticsCallback = static problem => problem.Exception is BadHttpRequestException or ConnectionResetException,
        });
        app.UseRouting();
        app.UseAuthentication();
        if (!kind.IsPrivate)   // private servers have only one player
            app.UseRateLimiter();
        app.UseAuthorization();
        app.MapControllers().RequireAuthorization();
        app.MapGet("health", static () => "ok").AllowAnonymous().DisableRateLimiting();
        return app;
    }

    static void AddServices(IServiceCollection services, ServerFolder folder)
    {
        services.Configure<ConsoleLoggerOptions>(static console => console.LogToStandardErrorThreshold = LogLevel.Trace);
        services.Configure<HostOptions>(static host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        services.AddSingleton(folder);
        services.AddSingleton(TimeProvider.System);
        services.AddSingleton<Database>();
        services.AddScoped(static call => call.GetRequiredService<Database>().Open());
        services.AddSingleton<Tokens>();
        services.AddSingleton<SessionValidator>();
        services.AddSingleton<EmailVerificationCodes>();
        services.AddSingleton<Mailer>();
        services.AddMemoryCache();
        services.AddScoped<ScoreStore>();
        services.AddScoped<CoinLedger>();
        services.AddScoped<PlayerStore>();
        services.AddScoped<SaveStore>();
        services.AddScoped<InboxStore>();
        services.AddScoped<Greeter>();
        services.AddSingleton<OverridableTextFiles>();
        services.AddSingleton<MapStorage>();
        services.AddSingleton<Publisher>();
        services.AddScoped<MapCatalogue>();
        services.AddScoped<FeaturedMaps>();
        services.AddScoped<DailyMapNews>();
        services.AddScoped<MapOwnershipStore>();
        services.AddScoped<CommentStore>();
        services.AddScoped<ReportStore>();
        services.AddHostedService<BuiltInMapPublisher>();
        services.AddHostedService<CleanupService>();
        services.AddMvcCore(static mvc =>   // not AddMvc: its validation would reject the nulls games send for members they don't set
            {
                // no call uses form values, and ASP.NET would read them into memory before a call can check its token
                mvc.ValueProviderFactories.RemoveType<FormValueProviderFactory>();
                mvc.ValueProviderFactories.RemoveType<FormFileValueProviderFactory>();
                mvc.ValueProviderFactories.RemoveType<JQueryFormValueProviderFactory>();
            })
            .AddApplicationPart(typeof(ServerApp).Assembly)
            .AddAuthorization()
            .AddNewtonsoftJson(static json =>
            {
                JsonSettingsFactory.SetupSerializer(json.SerializerSettings);
                json.SerializerSettings.MaxDepth = 31;   // below the default of 32, because errors at that depth are swallowed and the call receives null
            });
        services.AddAuthenticationCore(static callers => callers.AddScheme<TokenAuthenticationHandler>(nameof(TokenAuthenticationHandler), displayName: null));
        services.AddSingleton<IAuthorizationHandler, RequirePermissionAttribute.Handler>();
        services.AddRateLimiter(static limits =>
        {
            (limits.GlobalLimiter, limits.RejectionStatusCode) = (RateLimits.CreateLimiter(), StatusCodes.Status429TooManyRequests);
            limits.AddPolicy(RateLimits.Publishing, RateLimits.GetPublishingLimiter);
        });
        services.AddSingleton(static _ => RateLimits.CreateSaveLimiter());
    }
}
