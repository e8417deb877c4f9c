namespace Mirevale.LevelObjects.Movers;

/// <summary>Lets scripts find out where moving objects are.</summary>
static class MoverCommands
{
    [Probe("platform.x")]
    static float PlatformX => Scenes.First<MovingPlatform>()!.Object.Position.X;
}
