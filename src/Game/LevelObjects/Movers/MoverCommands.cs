namespace Mirevale.LevelObjects.Movers;

/// <summary>Tells scripts where moving objects are.</summary>
static class MoverCommands
{
    [Probe("platform.x")]
    static float PlatformX => Scenes.First<MovingPlatform>()!.Object.Position.X;
}
