using Korvo.Audio;
using Mirevale.Core.Modes;
using Mirevale.Gameplay;
using Mirevale.Ui.Audio;

namespace Mirevale.Tests.Ui.Audio;

/// <summary>All levels are measured on what the mixer hands out.</summary>
public sealed class AudioTests : IDisposable
{
    readonly EngineLines _log = new();

    public void Dispose() => _log.Dispose();

    [Fact]
    public void Every_sound_can_be_heard_and_none_is_too_loud()
    {
        using Play play = Play.Start();
        Game.Inst.musicManager.StopMusic();
        List<AudioInfoSO> sounds = Assets.All<AudioInfoSO>("Audio");
        Assert.True(sounds.Count >= 16);
        foreach (AudioInfoSO info in sounds)
        {
            PlayingSound sound = AudioManager.Instance.Play2D(info)!.Value;
            double peak = 20 * Math.Log10(Hear(() => play.Wait(1)).Max(MathF.Abs));
            Assert.True(peak is > -24 and < -1, $"{info.Name} peaks at {peak:F1} dB.");
            sound.Stop();
        }
    }

    [Fact]
    public void The_saved_volume_holds_from_the_start()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, Developer = true };
        using (Play play = Play.Start(options))
        {
            (Game.Data.Settings.Volume, Game.Data.Settings.EnableMusic) = (0.5f, false);
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        Assert.Equal((-6.02f, -80), (MathF.Round(AudioOut.Get("MasterVolume"), 2), AudioOut.Get("MusicVolume")));
    }

    [Theory]
    [InlineData("Menu")]
    [InlineData("Level01")]
    public void Without_music_only_the_clicks_are_left(string scene)
    {
        using Play play = Play.Start(scene);
        play.Wait(1);
        Assert.InRange(Hear(() => play.Wait(1)).Max(), 0.01f, 1);
        AudioManager.Instance.EnableMusic(false);
        Assert.InRange(Hear(() => play.Wait(1))[^48_000..].Max(), 0, 0.0001f);
        Game.Inst.uiMisc.PlayClickSound();
        Assert.InRange(Hear(() => play.Wait(0.3)).Max(), 0.01f, 1);
    }

    [Fact]
    public void Clicks_are_not_all_alike()
    {
        using Play play = Play.Start();
        var clips = new HashSet<Sound>();
        for (int i = 0; i < 20; i++)
        {
            Game.Inst.uiMisc.PlayClickSound();
            clips.Add(Playing("UI").Sound!);
            play.Wait(0.2f);
        }
        Assert.Equal(3, clips.Count);
    }

    /// <summary>How often a clip is heard before another one's turn.</summary>
    [Theory]
    [InlineData(2, 2, "3")]
    [InlineData(1, 3, "2, 3")]
    [InlineData(0, 0, "1")]
    public void Loops_repeat_their_clips(int min, int max, string expected)
    {
        using Play play = Play.Start();
        var loop = new AudioInfoSO { Loop = true, MinEntryRepeats = min, MaxEntryRepeats = max, MixerGroup = EMixerGroup.SFX };
        foreach (string clip in new[] { "error", "error.2", "error.3" })
            loop.AudioEntries.Add(new() { Clip = Assets.Get<Sound>("Audio/Interface#" + clip)! });
        AudioManager.Instance.Play2D(loop);
        AudioSource source = Playing("SFX");
        double start = Clock.RealNow;
        Sound? last = null;
        var turns = new List<int>();
        for (float middle = 0.5f; turns.Count < 20; middle++)
        {
            play.Until(() => Clock.RealNow > start + middle * source.Sound!.Length);
            if (source.Sound != last) turns.Add(0);
            turns[^1]++;
            last = source.Sound;
        }
        Assert.Equal(expected, string.Join(", ", turns.SkipLast(1).Distinct().Order()));
    }

    [Fact]
    public void The_music_of_the_menu_goes_on_unheard_in_a_level()
    {
        float[] stayed, went;
        using (Play play = Play.Start()) stayed = Hear(() => play.Wait(12));
        using (Play play = Play.Start())
            went = Hear(() =>
            {
                for (int i = 0; i < 3; i++)
                {
                    Game.LoadLevel("Level01").Forget();
                    play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Game });
                    Scenes.First<LevelMusic>()!.Source.Stop();
                    play.Wait(0.5f);
                    Assert.Equal(0, Hear(() => play.Wait(0.5f)).Max());
                    Game.LoadMenu().Forget();
                    play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Menu });
                    play.Wait(0.5f);
                }
            });
        Range last = (went.Length - 10000)..went.Length;
        Assert.True(went[last].Max() > 0.01f);
        Assert.Equal(stayed[last], went[last]);
    }

    [Fact]
    public void What_is_held_of_a_sound_dies_with_it()
    {
        using Play play = Play.Start();
        AudioInfoSO click = Sound("Click"), success = Sound("Success");
        int ended = 0;
        PlayingSound old = AudioManager.Instance.Play(click, new AudioPlayArgs { OnEnded = () => ended++ })!.Value;
        play.Wait(0.2f);
        Assert.Equal((false, 1), (old.IsPlaying, ended));

        PlayingSound next = AudioManager.Instance.Play2D(success)!.Value;
        old.Stop();
        Assert.True(next.IsPlaying);
        next.Stop();
        next.Stop();
        PlayingSound third = AudioManager.Instance.Play2D(success)!.Value, fourth = AudioManager.Instance.Play2D(success)!.Value;
        third.Stop();
        Assert.Equal((false, true, 1), (third.IsPlaying, fourth.IsPlaying, ended));
    }

    [Fact]
    public void Slow_motion_lets_a_sound_end_later_and_a_target_takes_it_along()
    {
        using Play play = Play.Start();
        AudioManager.Instance.TransitionTo(ESnapshot.Slowmotion, 0);
        var target = new SceneObject("Target");
        Scenes.Active.Add(target);
        var bang = new AudioInfoSO { AudioEntries = [new() { Clip = Assets.Get<Sound>("Audio/Effects#blast")! }], MixerGroup = EMixerGroup.SFX };
        PlayingSound slow = AudioManager.Instance.Play2D(bang)!.Value;
        PlayingSound carried = AudioManager.Instance.Play(bang, new AudioPlayArgs { Transform = target })!.Value;
        float length = bang.AudioEntries[0].Clip.Length;
        play.Wait(length);
        Assert.True(slow.IsPlaying && carried.IsPlaying);
        target.Destroy();
        play.Frames(2);
        Assert.True(slow.IsPlaying && !carried.IsPlaying);
        play.Wait(length * 0.7f);
        Assert.False(slow.IsPlaying);
    }

    [Fact]
    public void A_sound_is_refused_in_its_cooldown_or_without_clips()
    {
        using Play play = Play.Start();
        play.Allow("AudioManager: Provided AudioInfoSO is null!");
        play.Allow("AudioPlayer: Nothing has no or invalid entries!");
        var seldom = new AudioPlayArgs { CooldownTime = 0.5f };
        Assert.NotNull(AudioManager.Instance.Play(Sound("Click"), seldom));
        play.Wait(0.4f);
        Assert.Null(AudioManager.Instance.Play2D(Sound("Click")));
        play.Wait(0.2f);
        Assert.NotNull(AudioManager.Instance.Play2D(Sound("Click")));
        Assert.Null(AudioManager.Instance.Play2D(null));
        Assert.Null(AudioManager.Instance.Play2D(new AudioInfoSO { Name = "Nothing" }));
    }

    [Fact]
    public void A_fader_lets_a_sound_come_in_game_time()
    {
        using Play play = Play.Start();
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Effects#blast"), Loop = true };
        var fader = new AudioFader();
        Scenes.Active.Add(new SceneObject("Falls") { source, fader });
        Clock.Normal = 0.5f;
        play.Wait(1);
        Assert.InRange(source.Volume, 0.47f, 0.53f);
        play.Wait(1.1f);
        Assert.Equal(1, source.Volume);
        fader.FadeOut();
        play.Wait(2.1f);
        Assert.Equal((0, true), (source.Volume, source.IsPlaying));
    }

    static AudioInfoSO Sound(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;

    static AudioSource Playing(string group)
    {
        var sources = new List<AudioSource>();
        Scenes.All(sources);
        return sources.Single(source => source.IsPlaying && source.Group == group);
    }

    static float[] Hear(Action meanwhile)
    {
        var heard = new List<float>();
        void Listen(ReadOnlySpan<float> stereo) => heard.AddRange(stereo);
        AudioOut.Mixed += Listen;
        meanwhile();
        AudioOut.Mixed -= Listen;
        return [.. heard];
    }
}
