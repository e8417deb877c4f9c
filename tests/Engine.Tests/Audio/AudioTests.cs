using System.Runtime.CompilerServices;
using Engine.Tests.Content;
using Newtonsoft.Json.Linq;

namespace Engine.Tests.Audio;

public class AudioTests
{
    const string Tone = """{ "tone": { "loud": -20, "loop": 0.5, "layers": [{ "wave": "sine", "f": [440] }] } }""";

    [Fact]
    public void Half_volume_is_6_dB_quieter()
    {
        using ContentFolder folder = CreateContent(Tone);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true };
        Scenes.Active.Add(new SceneObject("Tone") { source });
        source.Play();
        Assert.Equal((-20, -20), Render());

        source.Volume = 0.5f;
        Assert.Equal((-26.02, -26.02), Render());
        AudioOut.SetVolume("MasterVolume", -6);
        Assert.Equal((-32.02, -32.02), Render());
        source.Mute = true;
        Assert.Equal((double.NegativeInfinity, double.NegativeInfinity), Render());
    }

    /// <summary>By default, sounds fade out between 15 and 45 m away. Expected levels are in dB relative to the sound at full volume.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0, 15, 0, 0)]
    [InlineData(0, 30, -6.02, -6.02)]
    [InlineData(0, 45, double.NegativeInfinity, double.NegativeInfinity)]
    [InlineData(7.5f, 0, -3.1, 0)]
    [InlineData(-15, 0, 0, -7.96)]
    [InlineData(30, 0, -13.98, -6.02)]
    public void Spatial_sounds_fade_with_distance_and_pan(float x, float y, double left, double right)
    {
        using ContentFolder folder = CreateContent(Tone);
        AudioOut.Listener = new(100, 0);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true, Spatial = true };
        Scenes.Active.Add(new SceneObject("Tone", position: new(100 + x, y)) { source });
        source.Play();
        Assert.Equal((left, right), Render(reference: -20));
        Clock.Pause(this);
        Assert.Equal((double.NegativeInfinity, double.NegativeInfinity), Render());
    }

    [Theory]
    [InlineData(1, false, 30)]
    [InlineData(2, false, 15)]
    [InlineData(-1, false, 30)]
    [InlineData(1, true, 50)]
    public void Sounds_end_on_time_without_a_device(float pitch, bool slowMotion, int frames)
    {
        using ContentFolder folder = CreateContent(Tone);
        if (slowMotion)
            AudioOut.FadeToSnapshot("Slow", 0);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Pitch = pitch, Group = "World" };
        Scenes.Active.Add(new SceneObject("Tone") { source });
        source.Play();
        Clock.Pause(this);
        Loop.Frame(frames - 1);
        Assert.True(source.IsPlaying);
        Loop.Frame(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void The_quietest_sound_makes_room_for_new_ones_unless_it_loops()
    {
        using ContentFolder folder = CreateContent(Tone);
        AudioSource Play(float volume, bool loop)
        {
            var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Volume = volume, Loop = loop };
            Scenes.Active.Add(new SceneObject("Tone") { source });
            source.Play();
            return source;
        }
        AudioSource[] loops = [.. Enumerable.Range(0, 62).Select(_ => Play(0.1f, true))];
        AudioSource quiet = Play(0.5f, false), loud = Play(1, false), latest = Play(0.8f, false);
        Assert.Equal((false, true, true), (quiet.IsPlaying, loud.IsPlaying, latest.IsPlaying));
        Assert.All(loops, l => Assert.True(l.IsPlaying));
        latest.Object.Active = false;
        Assert.False(latest.IsPlaying);
    }

    [Fact]
    public void Sounds_are_as_loud_as_their_recipes_say()
    {
        string effects = File.ReadAllText(Path.Combine(Path.GetDirectoryName(GetSourcePath())!, "../../../content/Audio/Effects.sound.json"));
        using ContentFolder folder = CreateContent(effects);
        foreach ((string name, JToken? recipe) in JObject.Parse(effects))
            foreach ((string variant, float tolerance) in new[] { ("", 0.2f), (".2", 1.7f), (".3", 1.7f) })
            {
                ReadOnlySpan<float> samples = Render(Assets.Get<Sound>($"Audio/Test#{name}{variant}")!);
                double loudest = double.NegativeInfinity;
                for (int i = 0; i < samples.Length; i += 240)
                    loudest = Math.Max(loudest, ToDecibels(samples[i..Math.Min(i + 2400, samples.Length)], 2400));
                Assert.InRange(loudest, (double)recipe!["loud"]! - tolerance, (double)recipe["loud"]! + tolerance);
                Assert.InRange(samples.ToArray().Max(MathF.Abs), 0, 0.892f);
            }
        Assert.Empty(folder.Errors);
    }

    [Fact]
    public void Notes_play_at_the_right_time_and_pitch()
    {
        using ContentFolder folder = CreateContent("""
            { "song": { "loud": -24, "beats": 60,
                "instruments": { "flute": [{ "env": [0.01, 0, 0.01] }, { "f": [4], "gain": 0.1, "env": [0.01, 0, 0.01] }], "drum": [{ "f": [50], "env": [0, 0, 0.1] }] },
                "tracks": [{ "instrument": "flute", "notes": ["A4 - | . A5+C#6", ". . | . ."] }, { "instrument": "drum", "step": 0.5, "gain": 0.1, "notes": [". . . . x ."] }] } }
            """);
        Sound song = Assets.Get<Sound>("Audio/Test#song")!;
        Assert.Equal(8, song.Length);
        Assert.Equal([440, 440, 50, 0, 0, 50], new[] { 0.201f, 0.801f, 2, 2.2f, 4.5f, 5 }.Select(time => MeasurePitch(song, time)));
        Assert.Empty(folder.Errors);
    }

    /// <summary><paramref name="expected"/> lists the volume of each half beat, relative to an unaccented note.</summary>
    [Theory]
    [InlineData(0.5f, "x! . x, x", "1.4 0 0.5 1")]
    [InlineData(0.5f, "x . | % | x x | %", "1 0 1 0 1 1 1 1")]
    [InlineData(0.7f, "x x x x", "1 0 1 0")]   // swing delays the second half of each beat
    public void Notes_can_have_accents_repeated_bars_and_swing(float swing, string notes, string expected)
    {
        using ContentFolder folder = CreateContent($$"""
            { "song": { "loud": -20, "beats": 60, "swing": {{swing}}, "instruments": { "beep": [{ "f": [1000], "env": [0, 0.1, 0] }] },
                "tracks": [{ "instrument": "beep", "step": 0.5, "notes": ["{{notes}}"] }] } }
            """);
        float[] samples = Render(Assets.Get<Sound>("Audio/Test#song")!);
        double[] peaks = [.. samples.Chunk(AudioOut.SampleRate / 2).Select(static half => (double)half.AsSpan(0, AudioOut.SampleRate / 20).ToArray().Max())];
        double normalPeak = swing > 0.5f || !notes.Contains('!') ? peaks[0] : peaks[3];
        Assert.Equal(expected, string.Join(' ', peaks.Select(peak => Math.Round(peak / normalPeak, 1))));
    }

    [Fact]
    public void Layers_repeat_and_ring_on_into_the_start_of_the_loop()
    {
        using ContentFolder folder = CreateContent("""
            { "drops": { "loop": 1, "layers": [{ "f": [1000], "at": 0.7, "repeat": [3, 0.2, 2, 0.5, 0.5], "env": [0, 0.05, 0] }] } }
            """);
        Sound drops = Assets.Get<Sound>("Audio/Test#drops")!;
        Assert.Equal(1, drops.Length);
        float[] samples = Render(drops);
        int[] starts = [.. Enumerable.Range(0, 100).Where(i => IsLoud(i) && !IsLoud((i + 99) % 100))];
        Assert.Equal([0, 70, 90], starts);
        float PeakAt(float time) => samples.AsSpan((int)(time * AudioOut.SampleRate), AudioOut.SampleRate / 50).ToArray().Max();
        Assert.Equal([1, 0.5, 0.25], new[] { 0.7f, 0.9f, 0 }.Select(time => Math.Round(PeakAt(time) / PeakAt(0.7f), 2)));

        bool IsLoud(int hundredth) => samples.AsSpan(hundredth * AudioOut.SampleRate / 100, AudioOut.SampleRate / 100).ToArray().Max() > 0.01f;
    }

    [Fact]
    public void Vibrato_changes_the_pitch()
    {
        using ContentFolder folder = CreateContent("""{ "tone": { "layers": [{ "f": [1000], "vibrato": [1, 12], "env": [0, 1, 0] }] } }""");
        Sound tone = Assets.Get<Sound>("Audio/Test#tone")!;
        Assert.InRange(MeasurePitch(tone, 0.2f), 1600, 1700);
        Assert.InRange(MeasurePitch(tone, 0.7f), 300, 400);
    }

    /// <summary>Measures 0.1 seconds of reverb, some time after the sound has ended. Levels are in dB relative to the sound.</summary>
    [Theory]
    [InlineData("Hall", 0.1, -30, -10)]
    [InlineData("Hall", 0.9, -80, -50)]
    [InlineData("Hall", 3, double.NegativeInfinity, double.NegativeInfinity)]
    [InlineData("World", 0.1, double.NegativeInfinity, double.NegativeInfinity)]
    public void Rooms_add_reverb_to_the_groups_that_use_them(string group, float delay, double minLevel, double maxLevel)
    {
        using ContentFolder folder = CreateContent("""{ "hiss": { "loud": -20, "layers": [{ "wave": "noise", "env": [0, 0.5, 0] }] } }""");
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#hiss"), Group = group };
        Scenes.Active.Add(new SceneObject("Hiss") { source });
        source.Play();
        float[] output = Record(0.5f + delay + 0.2f);
        Assert.InRange(ToDecibels(output.AsSpan((int)((0.52f + delay) * AudioOut.SampleRate) * 2, AudioOut.SampleRate / 5)) + 20, minLevel, maxLevel);
    }

    [Fact]
    public void Muffling_starts_and_ends_without_clicks()
    {
        using ContentFolder folder = CreateContent(Tone);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true, Group = "World" };
        Scenes.Active.Add(new SceneObject("Tone") { source });
        source.Play();
        for (int change = 0; change < 8; change++)
        {
            AudioOut.FadeToSnapshot(change % 2 == 0 ? "Slow" : "Plain", 0.1f);
            float[] output = Record(0.25f);
            Assert.All(output.Skip(2).Zip(output), static pair => Assert.Equal(pair.Second, pair.First, 0.03f));   // a wave of this tone spans 109 samples, so neighbours differ little
        }
    }

    [Fact]
    public void Sounds_played_together_wait_until_all_are_baked()
    {
        using ContentFolder folder = CreateContent("""{ "short": { "layers": [{ "env": [0, 0.1, 0] }] }, "long": { "layers": [{ "env": [0, 20, 0] }] } }""");
        Loop.Begin(new BareHost { HasSound = true });
        AudioSource[] sources = [.. new[] { "short", "long" }.Select(static name => new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#" + name) })];
        Scenes.Active.Add(new SceneObject("Both") { sources[0], sources[1] });
        Task started = AudioSource.PlayTogether(sources);
        Assert.All(sources, static source => Assert.False(source.IsPlaying));
        Loop.Frame(1);
        Assert.True(started.IsCompletedSuccessfully);
        Assert.All(sources, static source => Assert.True(source.IsPlaying && source.Sound!.IsReady));
    }

    [Fact]
    public void Recordings_can_have_any_sample_rate()
    {
        const string wave = "RIFFd\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1F\0\0\x40\x1F\0\0\x01\0\x08\0data\x40\0\0\0";
        using var folder = new ContentFolder(("low.wav", wave + new string('@', 64)), ("cut.wav", wave), ("no.wav", "RIFF"));
        Sound sound = Assets.Get<Sound>("low")!;
        Assert.Equal(64 / 8000f, sound.Length);
        Assert.Equal(-0.5f, Render(sound)[sound.Frames / 2], 0.01f);
        Assert.Null(Assets.Get<Sound>("cut") ?? Assets.Get<Sound>("no"));
        Assert.Equal(["cut.wav: cut.wav isn't a readable WAV file.", "no.wav: no.wav isn't a readable WAV file."], folder.Errors);
    }

    [Fact]
    public void Compression_only_adds_inaudible_noise()
    {
        float[] wave = [.. Enumerable.Range(0, AudioOut.SampleRate).Select(static i => i < 1000 ? 0 : MathF.Sin(i * 0.05f) * MathF.Exp(i * -1e-4f))];
        var recording = new CompressedSamples(wave, gain: 0.5f);
        float[] noise = [.. wave.Select((sample, i) => sample * 0.5f - recording[i])];
        Assert.All(noise[..900], static sample => Assert.Equal(0, sample));
        Assert.InRange(ToDecibels(noise) - ToDecibels(wave), -90, -50);
    }

    [Fact]
    public void Recipes_are_baked_when_first_heard()
    {
        using ContentFolder folder = CreateContent("""{ "no": { "layers": [{ "filter": ["middle", 500], "env": [0, 0.5, 0] }] } }""");
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#no") };
        Scenes.Active.Add(new SceneObject("Broken") { source });
        source.Play();
        Loop.Frame(2);
        Assert.True(source.IsPlaying);
        Assert.Equal((0.5f, 0), (source.Sound!.Length, folder.Errors.Count));

        Assert.Equal(double.NegativeInfinity, Render().Left);
        Assert.Equal(["Audio/Test.sound.json, no: Requested value 'middle' was not found."], folder.Errors);
    }

    static string GetSourcePath([CallerFilePath] string path = "") => path;

    static ContentFolder CreateContent(string sounds) => new(("Audio/Test.sound.json", sounds), ("Audio/Mixer.json", """
        { "type": "Mixer", "group": { "name": "Master", "groups": [{ "name": "World" }, { "name": "Hall", "room": 0.25 }] }, "snapshots": { "Plain": {}, "Slow": { "World": { "pitch": 0.6, "lowPass": 900 } } } }
        """));

    /// <summary>Returns the level of both channels over the next half second, in dB relative to the reference level.</summary>
    static (double Left, double Right) Render(double reference = 0)
    {
        Loop.Frame(1);
        float[] steadyOutput = Record(0.52f)[1600..];
        double GetLevel(int side) => Math.Round(ToDecibels([.. steadyOutput.Where((_, i) => i % 2 == side)]) - reference, 2);
        return (GetLevel(0), GetLevel(1));
    }

    /// <summary>Returns the mixed output of the next few seconds as interleaved stereo samples.</summary>
    static float[] Record(float seconds)
    {
        var output = new List<float>();
        void Append(ReadOnlySpan<float> stereo) => output.AddRange(stereo);
        AudioOut.Mixed += Append;
        Loop.Frame((int)(seconds * 60));
        AudioOut.Mixed -= Append;
        return [.. output];
    }

    static float[] Render(Sound sound) => [.. Enumerable.Range(0, sound.Frames).Select(frame => sound.SampleAt(frame).X)];

    static double ToDecibels(ReadOnlySpan<float> samples, int minLength = 0)
    {
        double sum = 0;
        foreach (float sample in samples)
            sum += sample * sample;
        return 10 * Math.Log10(sum / Math.Max(minLength, samples.Length));
    }

    /// <summary>Returns the pitch at this time in Hz, by counting zero crossings over 0.1 seconds.</summary>
    static int MeasurePitch(Sound sound, float time)
    {
        ReadOnlySpan<float> samples = Render(sound).AsSpan((int)(time * AudioOut.SampleRate), AudioOut.SampleRate / 10);
        int crossings = 0;
        for (int i = 1; i < samples.Length; i++)
            if (samples[i - 1] < 0 && samples[i] >= 0)
                crossings++;
        return crossings * 10;
    }
}
