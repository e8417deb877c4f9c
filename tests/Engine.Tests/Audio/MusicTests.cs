using System.Runtime.CompilerServices;
using Engine.Tests.Content;

namespace Engine.Tests.Audio;

/// <summary>Tests the game's music with the game's mixer settings.</summary>
public class MusicTests
{
    [Theory]
    [InlineData("Default")]
    [InlineData("Fancy")]
    [InlineData("Jungle")]
    [InlineData("Boss")]
    [InlineData("Map")]
    [InlineData("Menu", -24.5)]
    [InlineData("Fight")]
    [InlineData("Chase")]
    [InlineData("Lift")]
    [InlineData("Party")]
    [InlineData("Shop")]
    [InlineData("Editor", -30)]
    public void Music_is_evenly_loud_and_loops_without_a_click(string track, double expectedLoudness = -26)
    {
        using var folder = new ContentFolder(("Audio/Mixer.json", ReadContent("Mixer.json")), ("Audio/Tune.sound.json", ReadContent($"Music/{track}.sound.json")));
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Tune#tune"), Group = "Music", Loop = true };
        Scenes.Active.Add(new SceneObject("Tune") { source });
        source.Play();
        var output = new List<float>();
        AudioOut.Mixed += stereo => output.AddRange(stereo);
        Loop.Frame((int)(source.Sound!.Length * 60) + 10);
        Assert.InRange(Loudness.Measure([.. output]), expectedLoudness - 1, expectedLoudness + 1);

        float[] left = [.. output.Where(static (_, i) => i % 2 == 0)];
        float GetCurvature(int frame) => MathF.Abs(left[frame] - 2 * left[frame - 1] + left[frame - 2]);
        int seam = source.Sound.Frames, range = AudioOut.SampleRate / 20;
        float maxNearby = Enumerable.Range(seam - range, 2 * range).Where(frame => Math.Abs(frame - seam) > 2).Max(GetCurvature);
        Assert.InRange(Math.Max(GetCurvature(seam), GetCurvature(seam + 1)), 0, maxNearby);
        Assert.Empty(folder.Errors);
    }

    static string ReadContent(string path, [CallerFilePath] string sourcePath = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(sourcePath)!, "../../../content/Audio", path));
}
