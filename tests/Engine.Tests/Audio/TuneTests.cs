using System.Runtime.CompilerServices;
using Engine.Tests.Content;

namespace Engine.Tests.Audio;

/// <summary>The game's own music, as its mixer hands it out.</summary>
public class TuneTests
{
    [Theory]
    [InlineData("Default")]
    [InlineData("Fancy")]
    [InlineData("Jungle")]
    [InlineData("Menu", -24.5)]
    [InlineData("Fight")]
    [InlineData("Chase")]
    [InlineData("Lift")]
    [InlineData("Party")]
    [InlineData("Shop")]
    [InlineData("Editor", -30)]
    public void A_tune_is_as_loud_as_the_others_and_goes_round_without_a_jump(string tune, double lufs = -26)
    {
        using var folder = new ContentFolder(("Audio/Mixer.json", Packaged("Mixer.json")), ("Audio/Tune.sound.json", Packaged($"Music/{tune}.sound.json")));
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Tune#tune"), Group = "Music", Loop = true };
        Scenes.Active.Add(new SceneObject("Tune") { source });
        source.Play();
        var heard = new List<float>();
        AudioOut.Mixed += stereo => heard.AddRange(stereo);
        Loop.Frame((int)(source.Sound!.Length * 60) + 10);
        Assert.InRange(Loudness.Of([.. heard]), lufs - 1, lufs + 1);

        float[] left = [.. heard.Where(static (_, i) => i % 2 == 0)];
        float Bend(int frame) => MathF.Abs(left[frame] - 2 * left[frame - 1] + left[frame - 2]);
        int seam = source.Sound.Frames, near = AudioOut.Rate / 20;
        float usual = Enumerable.Range(seam - near, 2 * near).Where(frame => Math.Abs(frame - seam) > 2).Max(Bend);
        Assert.InRange(Math.Max(Bend(seam), Bend(seam + 1)), 0, usual);
        Assert.Empty(folder.Errors);
    }

    static string Packaged(string path, [CallerFilePath] string here = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, "../../../content/Audio", path));
}
