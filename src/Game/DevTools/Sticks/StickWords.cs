using Mirevale.DevTools.Yard;

namespace Mirevale.DevTools.Sticks;

/// <summary>What scripts can ask of whoever runs in the scene of described figures.</summary>
static class StickWords
{
    static SceneObject Runner => Scenes.First<Companion>()!.Runner!;

    [Probe("stick.x")]
    static float X => Runner.Position.X;

    /// <summary>So many pictures of him, so many game seconds apart.</summary>
    [Command("stick.strip")]
    static Task Take(string file, int pictures, float seconds) => PictureStrip.Take(file, static () => Runner.Position, 1.8f, pictures, async _ => await After.Seconds(seconds));
}
