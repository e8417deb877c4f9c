using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Sticks;

/// <summary>Commands for the running figure in the stick editor.</summary>
static class StickCommands
{
    static SceneObject Runner => Scenes.First<RunnerFollower>()!.Runner!;

    [Probe("stick.x")]
    static float X => Runner.Position.X;

    /// <summary>Records `count` frames of the running figure, `seconds` apart.</summary>
    [Command("stick.film")]
    static Task RecordStrip(string file, int count, float seconds) => FrameStrip.Record(file, static () => Runner.Position, 1.8f, count, async _ => await After.Seconds(seconds));
}
