using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Sticks;

/// <summary>What scripts can ask of whoever runs in the scene of described figures.</summary>
static class StickCommands
{
    static SceneObject Runner => Scenes.First<RunnerFollower>()!.Runner!;

    [Probe("stick.x")]
    static float X => Runner.Position.X;

    /// <summary>So many pictures of him, so many game seconds apart.</summary>
    [Command("stick.strip")]
    static Task RecordStrip(string file, int pictures, float seconds) => FrameStrip.Record(file, static () => Runner.Position, 1.8f, pictures, async _ => await After.Seconds(seconds));
}
