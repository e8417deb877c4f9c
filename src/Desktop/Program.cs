using Engine;
using Mirevale.Core.Startup;
using Mirevale.Data.Streaming;

if (args is ["--index", var contentFolder])
{
    Assets.WriteIndex(contentFolder);
    StreamingAssetsHelper.GenerateContentsFile(contentFolder);
    return 0;
}
StartOptions options = StartOptions.Parse(args);
if (options is { DeveloperMode: false, Headless: false })
    EngineLog.Sink = static (level, text) =>
    {
        if (level == LogLevel.Error)   // outside developer mode, the terminal only shows errors
            EngineLog.WriteToConsole(level, text);
    };
return Loop.Run(options.Headless ? new HeadlessHost(options) : new WindowHost("Mirevale", options), BootstrapManager.OnBeforeSceneLoad);
