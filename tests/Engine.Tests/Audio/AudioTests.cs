using System.Runtime.CompilerServices;
using Engine.Tests.Content;
using Newtonsoft.Json.Linq;

namespace Engine.Tests.Audio;

public class AudioTests
{
    const string Tone = """{ "tone": { "loud": -20, "loop": 0.5, "layers": [{ "wave": "sine", "f": [440] }] } }""";

    [Fact]
    public void Half_volume_is_6_dB_less()
    {
        using ContentFolder folder = With(Tone);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true };
        Scenes.Active.Add(new SceneObject("Tone") { source });
        source.Play();
        Assert.Equal((-20, -20), Heard());

        source.Volume = 0.5f;
        Assert.Equal((-26.02, -26.02), Heard());
        AudioOut.Set("MasterVolume", -6);
        Assert.Equal((-32.02, -32.02), Heard());
        source.Mute = true;
        Assert.Equal((double.NegativeInfinity, double.NegativeInfinity), Heard());
    }

    /// <summary>Near is 15, Far is 45; in dB against full volume.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0, 15, 0, 0)]
    [InlineData(0, 30, -6.02, -6.02)]
    [InlineData(0, 45, double.NegativeInfinity, double.NegativeInfinity)]
    [InlineData(7.5f, 0, -3.1, 0)]
    [InlineData(-15, 0, 0, -7.96)]
    [InlineData(30, 0, -13.98, -6.02)]
    public void Spatial_sounds_fade_and_move_to_one_side(float x, float y, double left, double right)
    {
        using ContentFolder folder = With(Tone);
        AudioOut.Listener = new(100, 0);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true, Spatial = true };
        Scenes.Active.Add(new SceneObject("Tone", at: new(100 + x, y)) { source });
        source.Play();
        Assert.Equal((left, right), Heard(against: -20));
        Clock.Pause(this);
        Assert.Equal((double.NegativeInfinity, double.NegativeInfinity), Heard());
    }

    [Theory]
    [InlineData(1, false, 30)]
    [InlineData(2, false, 15)]
    [InlineData(-1, false, 30)]
    [InlineData(1, true, 50)]
    public void Sounds_end_on_time_without_a_device(float pitch, bool slowMotion, int frames)
    {
        using ContentFolder folder = With(Tone);
        if (slowMotion)
            AudioOut.Blend("Slow", 0);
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
    public void The_quietest_makes_room_and_loops_stay()
    {
        using ContentFolder folder = With(Tone);
        AudioSource Play(float volume, bool loop)
        {
            var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Volume = volume, Loop = loop };
            Scenes.Active.Add(new SceneObject("Tone") { source });
            source.Play();
            return source;
        }
        AudioSource[] loops = [.. Enumerable.Range(0, 62).Select(_ => Play(0.1f, true))];
        AudioSource quiet = Play(0.5f, false), loud = Play(1, false), late = Play(0.8f, false);
        Assert.Equal((false, true, true), (quiet.IsPlaying, loud.IsPlaying, late.IsPlaying));
        Assert.All(loops, l => Assert.True(l.IsPlaying));
        late.Object.Active = false;
        Assert.False(late.IsPlaying);
    }

    [Fact]
    public void Recipes_bake_as_loud_as_written()
    {
        string effects = File.ReadAllText(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../../content/Audio/Effects.sound.json"));
        using ContentFolder folder = With(effects);
        foreach ((string name, JToken? recipe) in JObject.Parse(effects))
            foreach ((string other, float range) in new[] { ("", 0.2f), (".2", 1.7f), (".3", 1.7f) })
            {
                ReadOnlySpan<float> samples = Heard(Assets.Get<Sound>($"Audio/Test#{name}{other}")!);
                double loudest = double.NegativeInfinity;
                for (int i = 0; i < samples.Length; i += 240)
                    loudest = Math.Max(loudest, Decibels(samples[i..Math.Min(i + 2400, samples.Length)], 2400));
                Assert.InRange(loudest, (double)recipe!["loud"]! - range, (double)recipe["loud"]! + range);
                Assert.InRange(samples.ToArray().Max(MathF.Abs), 0, 0.892f);
            }
        Assert.Empty(folder.Errors);
    }

    [Fact]
    public void Notes_become_music()
    {
        using ContentFolder folder = With("""
            { "song": { "loud": -24, "beats": 60,
                "instruments": { "flute": [{ "env": [0.01, 0, 0.01] }, { "f": [4], "gain": 0.1, "env": [0.01, 0, 0.01] }], "drum": [{ "f": [50], "env": [0, 0, 0.1] }] },
                "tracks": [{ "instrument": "flute", "notes": ["A4 - | . A5+C#6", ". . | . ."] }, { "instrument": "drum", "step": 0.5, "gain": 0.1, "notes": [". . . . x ."] }] } }
            """);
        Sound song = Assets.Get<Sound>("Audio/Test#song")!;
        Assert.Equal(8, song.Length);
        Assert.Equal([440, 440, 50, 0, 0, 50], new[] { 0.201f, 0.801f, 2, 2.2f, 4.5f, 5 }.Select(at => Pitch(song, at)));
        Assert.Empty(folder.Errors);
    }

    /// <summary>As loud as its notes, in steps of half a beat.</summary>
    [Theory]
    [InlineData(0.5f, "x! . x, x", "1.4 0 0.5 1")]
    [InlineData(0.5f, "x . | % | x x | %", "1 0 1 0 1 1 1 1")]
    [InlineData(0.7f, "x x x x", "1 0 1 0")]   // the second half of a beat comes later
    public void Notes_have_accents_repeated_bars_and_swing(float swing, string notes, string heard)
    {
        using ContentFolder folder = With($$"""
            { "song": { "loud": -20, "beats": 60, "swing": {{swing}}, "instruments": { "beep": [{ "f": [1000], "env": [0, 0.1, 0] }] },
                "tracks": [{ "instrument": "beep", "step": 0.5, "notes": ["{{notes}}"] }] } }
            """);
        float[] samples = Heard(Assets.Get<Sound>("Audio/Test#song")!);
        double[] peaks = [.. samples.Chunk(AudioOut.Rate / 2).Select(static half => (double)half.AsSpan(0, AudioOut.Rate / 20).ToArray().Max())];
        double plain = swing > 0.5f || !notes.Contains('!') ? peaks[0] : peaks[3];
        Assert.Equal(heard, string.Join(' ', peaks.Select(peak => Math.Round(peak / plain, 1))));
    }

    [Fact]
    public void A_layer_comes_again_and_rings_on_into_the_beginning_of_a_loop()
    {
        using ContentFolder folder = With("""
            { "drops": { "loop": 1, "layers": [{ "f": [1000], "at": 0.7, "repeat": [3, 0.2, 2, 0.5, 0.5], "env": [0, 0.05, 0] }] } }
            """);
        Sound drops = Assets.Get<Sound>("Audio/Test#drops")!;
        Assert.Equal(1, drops.Length);
        float[] samples = Heard(drops);
        int[] starts = [.. Enumerable.Range(0, 100).Where(i => IsLoud(i) && !IsLoud((i + 99) % 100))];
        Assert.Equal([0, 70, 90], starts);
        float LoudestAt(float at) => samples.AsSpan((int)(at * AudioOut.Rate), AudioOut.Rate / 50).ToArray().Max();
        Assert.Equal([1, 0.5, 0.25], new[] { 0.7f, 0.9f, 0 }.Select(at => Math.Round(LoudestAt(at) / LoudestAt(0.7f), 2)));

        bool IsLoud(int hundredth) => samples.AsSpan(hundredth * AudioOut.Rate / 100, AudioOut.Rate / 100).ToArray().Max() > 0.01f;
    }

    [Fact]
    public void A_tone_wavers()
    {
        using ContentFolder folder = With("""{ "tone": { "layers": [{ "f": [1000], "vibrato": [1, 12], "env": [0, 1, 0] }] } }""");
        Sound tone = Assets.Get<Sound>("Audio/Test#tone")!;
        Assert.InRange(Pitch(tone, 0.2f), 1600, 1700);
        Assert.InRange(Pitch(tone, 0.7f), 300, 400);
    }

    /// <summary>The tenth of a second that begins so long after the sound's end, in dB against the sound.</summary>
    [Theory]
    [InlineData("Hall", 0.1, -30, -10)]
    [InlineData("Hall", 0.9, -80, -50)]
    [InlineData("Hall", 3, double.NegativeInfinity, double.NegativeInfinity)]
    [InlineData("World", 0.1, double.NegativeInfinity, double.NegativeInfinity)]
    public void A_room_answers_what_its_groups_send(string group, float after, double softest, double loudest)
    {
        using ContentFolder folder = With("""{ "hiss": { "loud": -20, "layers": [{ "wave": "noise", "env": [0, 0.5, 0] }] } }""");
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#hiss"), Group = group };
        Scenes.Active.Add(new SceneObject("Hiss") { source });
        source.Play();
        float[] heard = Listen(0.5f + after + 0.2f);
        Assert.InRange(Decibels(heard.AsSpan((int)((0.52f + after) * AudioOut.Rate) * 2, AudioOut.Rate / 5)) + 20, softest, loudest);
    }

    [Fact]
    public void Muffling_sets_in_and_ends_without_a_click()
    {
        using ContentFolder folder = With(Tone);
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#tone"), Loop = true, Group = "World" };
        Scenes.Active.Add(new SceneObject("Tone") { source });
        source.Play();
        for (int turn = 0; turn < 8; turn++)
        {
            AudioOut.Blend(turn % 2 == 0 ? "Slow" : "Plain", 0.1f);
            float[] heard = Listen(0.25f);
            Assert.All(heard.Skip(2).Zip(heard), static next => Assert.Equal(next.Second, next.First, 0.03f));   // a wave of this tone takes 109 steps
        }
    }

    [Fact]
    public void What_plays_together_waits_for_the_last_to_be_baked()
    {
        using ContentFolder folder = With("""{ "short": { "layers": [{ "env": [0, 0.1, 0] }] }, "long": { "layers": [{ "env": [0, 20, 0] }] } }""");
        Loop.Begin(new BareHost { HasSound = true });
        AudioSource[] sources = [.. new[] { "short", "long" }.Select(static name => new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#" + name) })];
        Scenes.Active.Add(new SceneObject("Both") { sources[0], sources[1] });
        Task begun = AudioSource.PlayTogether(sources);
        Assert.All(sources, static source => Assert.False(source.IsPlaying));
        Loop.Frame(1);
        Assert.True(begun.IsCompletedSuccessfully);
        Assert.All(sources, static source => Assert.True(source.IsPlaying && source.Sound!.IsReady));
    }

    [Fact]
    public void Recordings_come_at_any_rate()
    {
        const string wave = "RIFFd\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1F\0\0\x40\x1F\0\0\x01\0\x08\0data\x40\0\0\0";
        using var folder = new ContentFolder(("low.wav", wave + new string('@', 64)), ("cut.wav", wave), ("no.wav", "RIFF"));
        Sound sound = Assets.Get<Sound>("low")!;
        Assert.Equal(64 / 8000f, sound.Length);
        Assert.Equal(-0.5f, Heard(sound)[sound.Frames / 2], 0.01f);
        Assert.Null(Assets.Get<Sound>("cut") ?? Assets.Get<Sound>("no"));
        Assert.Equal(["cut.wav: cut.wav is no readable recording.", "no.wav: no.wav is no readable recording."], folder.Errors);
    }

    [Fact]
    public void What_a_recording_loses_is_covered_by_the_rest()
    {
        float[] wave = [.. Enumerable.Range(0, AudioOut.Rate).Select(static i => i < 1000 ? 0 : MathF.Sin(i * 0.05f) * MathF.Exp(i * -1e-4f))];
        var recording = new CompressedSamples(wave, gain: 0.5f);
        float[] lost = [.. wave.Select((sample, i) => sample * 0.5f - recording[i])];
        Assert.All(lost[..900], static sample => Assert.Equal(0, sample));
        Assert.InRange(Decibels(lost) - Decibels(wave), -90, -50);
    }

    [Fact]
    public void A_recipe_is_baked_when_it_is_first_heard()
    {
        using ContentFolder folder = With("""{ "no": { "layers": [{ "filter": ["middle", 500], "env": [0, 0.5, 0] }] } }""");
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Test#no") };
        Scenes.Active.Add(new SceneObject("Broken") { source });
        source.Play();
        Loop.Frame(2);
        Assert.True(source.IsPlaying);
        Assert.Equal((0.5f, 0), (source.Sound!.Length, folder.Errors.Count));

        Assert.Equal(double.NegativeInfinity, Heard().Left);
        Assert.Equal(["Audio/Test.sound.json, no: Requested value 'middle' was not found."], folder.Errors);
    }

    static string ThisFile([CallerFilePath] string path = "") => path;

    static ContentFolder With(string sounds) => new(("Audio/Test.sound.json", sounds), ("Audio/Mixer.json", """
        { "type": "Mixer", "group": { "name": "Master", "groups": [{ "name": "World" }, { "name": "Hall", "room": 0.25 }] }, "snapshots": { "Plain": {}, "Slow": { "World": { "pitch": 0.6, "lowPass": 900 } } } }
        """));

    /// <summary>What comes out on the left and on the right in the next half second, in dB against full scale or another level.</summary>
    static (double Left, double Right) Heard(double against = 0)
    {
        Loop.Frame(1);
        float[] settled = Listen(0.52f)[1600..];
        double Side(int side) => Math.Round(Decibels([.. settled.Where((_, i) => i % 2 == side)]) - against, 2);
        return (Side(0), Side(1));
    }

    /// <summary>What comes out in the next seconds, left and right in turns.</summary>
    static float[] Listen(float seconds)
    {
        var heard = new List<float>();
        void Keep(ReadOnlySpan<float> stereo) => heard.AddRange(stereo);
        AudioOut.Mixed += Keep;
        Loop.Frame((int)(seconds * 60));
        AudioOut.Mixed -= Keep;
        return [.. heard];
    }

    static float[] Heard(Sound sound) => [.. Enumerable.Range(0, sound.Frames).Select(frame => sound.At(frame).X)];

    static double Decibels(ReadOnlySpan<float> samples, int outOf = 0)
    {
        double sum = 0;
        foreach (float sample in samples)
            sum += sample * sample;
        return 10 * Math.Log10(sum / Math.Max(outOf, samples.Length));
    }

    /// <summary>Counted from how often the next tenth of a second rises through zero.</summary>
    static int Pitch(Sound sound, float at)
    {
        ReadOnlySpan<float> part = Heard(sound).AsSpan((int)(at * AudioOut.Rate), AudioOut.Rate / 10);
        int rises = 0;
        for (int i = 1; i < part.Length; i++)
            if (part[i - 1] < 0 && part[i] >= 0)
                rises++;
        return rises * 10;
    }
}
