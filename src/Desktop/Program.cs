using Engine;
using Mirevale.Meeting;

StartOptions options = StartOptions.Parse(args);
return Loop.Run(options.Headless ? new HeadlessHost(options) : new WindowHost("Mirevale", options), MeetingScene.Open);
