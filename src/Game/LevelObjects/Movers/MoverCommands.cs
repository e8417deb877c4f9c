namespace Mirevale.LevelObjects.Movers;

/// <summary>What scripts can see of what moves.</summary>
static class MoverCommands
{
    /// <summary>Of the first moving platform that was placed.</summary>
    [Probe("platform.x")]
    static float PlatformX => Scenes.First<MovingPlatform>()!.Object.Position.X;
}
