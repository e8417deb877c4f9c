using Engine;
using Mirevale.Core.Startup;
using Mirevale.Meeting;

if (args is ["--index", var content])
{
    Assets.WriteIndex(content);
    return 0;
}
StartOptions options = StartOptions.Parse(args);
return Loop.Run(
    options.Headless ? new HeadlessHost(options) : new WindowHost("Mirevale", options),
    options.Scene == MeetingScene.Name ? MeetingScene.Open : BootstrapManager.OnBeforeSceneLoad);
