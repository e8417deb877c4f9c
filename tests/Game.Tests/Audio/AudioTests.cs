using Engine.Tests.Audio;
using Korvo.Audio;
using Mirevale.Audio;
using Mirevale.Core.Modes;
using Mirevale.Effects;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour;
using Mirevale.Unused.Audio;

namespace Mirevale.Tests.Audio;

/// <summary>Tests sounds and music, mostly by measuring the mixer's output.</summary>
public sealed class AudioTests : IDisposable
{
    readonly EngineLogRecorder _log = new();

    public void Dispose() => _log.Dispose();

    /// <summary>The music has a loudness of −26 LUFS, which the effects must exceed.</summary>
    [Fact]
    public void Sound_effects_are_louder_than_music_and_never_clip()
    {
        using Play play = Play.Start();
        Game.Inst.musicManager.StopMusic();
        List<AudioInfoSO> sounds = Assets.All<AudioInfoSO>("Audio").FindAll(static info => info.MixerGroup != EMixerGroup.Music);
        Assert.True(sounds.Count >= 90);
        foreach (AudioInfoSO info in sounds)
        {
            SoundHandle sound = AudioManager.Instance.Play2D(info)!.Value;
            float[] samples = Record(() => play.Wait(info.AudioEntries[0].Clip.Length));
            double loudness = Loudness.MeasureLoudestMoment(samples), peak = 20 * Math.Log10(samples.Max(MathF.Abs));
            Assert.True(loudness > -24 && peak < -1, $"{info.Name} has {loudness:F1} LUFS and peaks at {peak:F1} dB.");
            sound.Stop();
        }
    }

    [Theory]
    [InlineData("Level01", "Default")]
    [InlineData("Level04", "Fancy")]
    [InlineData("Level10", "Jungle")]
    public void Levels_add_drums_to_their_music_while_enemies_are_alert(string level, string world)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        LevelMusic music = Scenes.First<LevelMusic>()!;
        Assert.Equal(Assets.Get<Sound>($"Audio/Music/{world}#tune"), music.BaseLayer.Sound);
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        enemy.startSettings.kinematic = true;
        enemy.ConfigureEnemy();
        GameSystem.inst.AddEnemy(enemy);
        play.Wait(1);
        Assert.Equal((true, true, 0), (music.BaseLayer.IsPlaying, music.Drums.IsPlaying, music.Drums.Volume));

        enemy.controller.stickStateController!.AffectEmotion(EmotionType.Anger, 1);
        play.Wait(0.5f);
        Assert.InRange(music.Drums.Volume, 0.4f, 0.6f);
        play.Wait(0.6f);
        Assert.Equal(1, music.Drums.Volume);

        enemy.controller.Die();
        play.Wait(2);
        Assert.InRange(music.Drums.Volume, 0.4f, 0.6f);
        play.Wait(2.1f);
        Assert.Equal((true, 0), (music.Drums.IsPlaying, music.Drums.Volume));
    }

    [Theory]
    [InlineData("Level15", "Fight")]
    [InlineData("Level18", "Chase")]
    public void Shootouts_and_chases_have_their_own_music(string level, string tune)
    {
        using Play play = Play.Start(level);
        play.Until(() => Scenes.First<LevelMusic>() is { BaseLayer.IsPlaying: true });
        Assert.Equal(Assets.Get<Sound>($"Audio/Music/{tune}#tune"), Scenes.First<LevelMusic>()!.BaseLayer.Sound);
    }

    [Fact]
    public void Explosions_make_the_music_quieter()
    {
        using Play play = Play.Start("Level01");
        float before = AudioOut.GetVolume("MusicVolume");
        for (int i = 0; i < 2; i++)
        {
            EffectsManager.instance.SummonParticle<ExplosionParticle>(default, 0);
            play.Wait(0.07f);
            Assert.Equal(before - 4, AudioOut.GetVolume("MusicVolume"), 0.1f);
            play.Wait(0.4f);
            Assert.InRange(AudioOut.GetVolume("MusicVolume"), before - 3.5f, before - 0.5f);
        }
        play.Wait(0.6f);
        Assert.Equal(before, AudioOut.GetVolume("MusicVolume"));
    }

    [Fact]
    public void UI_sounds_continue_when_the_scene_changes()
    {
        using Play play = Play.Start();
        SoundHandle purchase = AudioManager.Instance.Play2D(GetSound("Purchase"))!.Value, gate = AudioManager.Instance.Play2D(GetSound("Level/Gate"))!.Value;
        Game.LoadLevel("Level01").Forget();
        play.Until(() => !gate.IsPlaying);
        Assert.True(purchase.IsPlaying);
        play.Wait(2);
        Assert.False(purchase.IsPlaying);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Clips_return_to_their_pool_after_the_level(bool unscaledTime)
    {
        using Play play = Play.Start("Level01");
        var source = new AudioSource();
        var player = new SoundPlayerInstance { AudioSource = source };
        Scenes.Active.Add(new SceneObject("Clip") { source, player });
        player.PlaySoundOnce(Assets.Get<Sound>("Audio/Level#gate")!, new() { unscaledTime = unscaledTime });
        Game.LoadMenu().Forget();
        play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Menu });
        play.Until(() => player.pushed, within: 3);
        Assert.Equal(player, EnginePoolManager.instance.Pop<SoundPlayerInstance>("Clip"));
    }

    [Fact]
    public void Saved_volume_applies_from_the_start()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Play.Start(options))
        {
            (Game.Data.Settings.Volume, Game.Data.Settings.EnableMusic) = (0.5f, false);
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        Assert.Equal((-6.02f, -80), (MathF.Round(AudioOut.GetVolume("MasterVolume"), 2), AudioOut.GetVolume("MusicVolume")));
    }

    [Theory]
    [InlineData("Menu")]
    [InlineData("Level01")]
    public void Turning_music_off_leaves_other_sounds(string scene)
    {
        using Play play = Play.Start(scene);
        play.Wait(1);
        Assert.InRange(Record(() => play.Wait(1)).Max(), 0.01f, 1);
        AudioManager.Instance.EnableMusic(false);
        Assert.InRange(Record(() => play.Wait(3))[^48_000..].Max(), 0, 0.0001f);   // allows for the reverb
        Game.Inst.uiMisc.PlayClickSound();
        Assert.InRange(Record(() => play.Wait(0.3)).Max(), 0.01f, 1);
    }

    [Fact]
    public void Clicks_use_different_clips()
    {
        using Play play = Play.Start();
        var clips = new HashSet<Sound>();
        for (int i = 0; i < 20; i++)
        {
            Game.Inst.uiMisc.PlayClickSound();
            clips.Add(FindPlayingSource("UI").Sound!);
            play.Wait(0.2f);
        }
        Assert.Equal(3, clips.Count);
    }

    /// <summary>`expected` lists how many times in a row a clip can play.</summary>
    [Theory]
    [InlineData(2, 2, "3")]
    [InlineData(1, 3, "2, 3")]
    [InlineData(0, 0, "1")]
    public void Loops_repeat_clips_within_their_limits(int min, int max, string expected)
    {
        using Play play = Play.Start();
        var loop = new AudioInfoSO { Loop = true, MinEntryRepeats = min, MaxEntryRepeats = max, MixerGroup = EMixerGroup.SFX };
        foreach (string clip in new[] { "error", "error.2", "error.3" })
            loop.AudioEntries.Add(new() { Clip = Assets.Get<Sound>("Audio/Interface#" + clip)! });
        AudioManager.Instance.Play2D(loop);
        AudioSource source = FindPlayingSource("SFX");
        double start = Clock.RealNow;
        Sound? last = null;
        var playCounts = new List<int>();
        for (float loopCount = 0.5f; playCounts.Count < 20; loopCount++)
        {
            play.Until(() => Clock.RealNow > start + loopCount * source.Sound!.Length);
            if (source.Sound != last) playCounts.Add(0);
            playCounts[^1]++;
            last = source.Sound;
        }
        Assert.Equal(expected, string.Join(", ", playCounts.SkipLast(1).Distinct().Order()));
    }

    [Fact]
    public void Menu_music_continues_silently_during_levels()
    {
        float[] withoutLevels, withLevels;
        using (Play play = Play.Start()) withoutLevels = Record(() => play.Wait(12));
        using (Play play = Play.Start())
            withLevels = Record(() =>
            {
                for (int i = 0; i < 3; i++)
                {
                    Game.LoadLevel("Level01").Forget();
                    play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Game });
                    Scenes.First<LevelMusic>()!.BaseLayer.Stop();
                    play.Wait(0.5f);
                    Assert.InRange(Record(() => play.Wait(0.5f)).Max(), 0, 0.002f);   // allows for the reverb
                    Game.LoadMenu().Forget();
                    play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Menu });
                    play.Wait(0.5f);
                }
            });
        Range last = (withLevels.Length - 10000)..withLevels.Length;
        Assert.True(withLevels[last].Max() > 0.01f);
        Assert.All(withoutLevels[last].Zip(withLevels[last]), static pair => Assert.Equal(pair.First, pair.Second, 0.002f));
    }

    [Fact]
    public void Sound_handles_expire_with_their_sound()
    {
        using Play play = Play.Start();
        AudioInfoSO click = GetSound("Click"), success = GetSound("Success");
        int ended = 0;
        SoundHandle old = AudioManager.Instance.Play(click, new AudioPlayArgs { OnEnded = () => ended++ })!.Value;
        play.Wait(0.2f);
        Assert.Equal((false, 1), (old.IsPlaying, ended));

        SoundHandle next = AudioManager.Instance.Play2D(success)!.Value;
        old.Stop();
        Assert.True(next.IsPlaying);
        next.Stop();
        next.Stop();
        SoundHandle third = AudioManager.Instance.Play2D(success)!.Value, fourth = AudioManager.Instance.Play2D(success)!.Value;
        third.Stop();
        Assert.Equal((false, true, 1), (third.IsPlaying, fourth.IsPlaying, ended));
    }

    [Fact]
    public void Sounds_last_longer_in_slow_motion_and_end_with_their_target()
    {
        using Play play = Play.Start();
        AudioManager.Instance.TransitionTo(ESnapshot.Slowmotion, 0);
        var target = new SceneObject("Target");
        Scenes.Active.Add(target);
        var bang = new AudioInfoSO { AudioEntries = [new() { Clip = Assets.Get<Sound>("Audio/Effects#blast-near")! }], MixerGroup = EMixerGroup.SFX };
        SoundHandle slow = AudioManager.Instance.Play2D(bang)!.Value;
        SoundHandle attached = AudioManager.Instance.Play(bang, new AudioPlayArgs { Transform = target })!.Value;
        float length = bang.AudioEntries[0].Clip.Length;
        play.Wait(length);
        Assert.True(slow.IsPlaying && attached.IsPlaying);
        target.Destroy();
        play.Frames(2);
        Assert.True(slow.IsPlaying && !attached.IsPlaying);
        play.Wait(length * 0.7f);
        Assert.False(slow.IsPlaying);
    }

    [Fact]
    public void Sounds_on_cooldown_or_without_clips_do_not_play()
    {
        using Play play = Play.Start();
        play.AllowError("AudioManager: Provided AudioInfoSO is null!");
        play.AllowError("AudioPlayer: Nothing has no or invalid entries!");
        var cooldownArgs = new AudioPlayArgs { CooldownTime = 0.5f };
        Assert.NotNull(AudioManager.Instance.Play(GetSound("Click"), cooldownArgs));
        play.Wait(0.4f);
        Assert.Null(AudioManager.Instance.Play2D(GetSound("Click")));
        play.Wait(0.2f);
        Assert.NotNull(AudioManager.Instance.Play2D(GetSound("Click")));
        Assert.Null(AudioManager.Instance.Play2D(null));
        Assert.Null(AudioManager.Instance.Play2D(new AudioInfoSO { Name = "Nothing" }));
    }

    [Fact]
    public void Audio_faders_use_game_time()
    {
        using Play play = Play.Start();
        var source = new AudioSource { Sound = Assets.Get<Sound>("Audio/Effects#blast-near"), Loop = true };
        var fader = new AudioFader();
        Scenes.Active.Add(new SceneObject("Falls") { source, fader });
        Clock.BaseScale = 0.5f;
        play.Wait(1);
        Assert.InRange(source.Volume, 0.47f, 0.53f);
        play.Wait(1.1f);
        Assert.Equal(1, source.Volume);
        fader.FadeOut();
        play.Wait(2.1f);
        Assert.Equal((0, true), (source.Volume, source.IsPlaying));
    }

    static AudioInfoSO GetSound(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;

    static AudioSource FindPlayingSource(string group)
    {
        var sources = new List<AudioSource>();
        Scenes.All(sources);
        return sources.Single(source => source.IsPlaying && source.Group == group);
    }

    static float[] Record(Action action)
    {
        var samples = new List<float>();
        void Listen(ReadOnlySpan<float> stereo) => samples.AddRange(stereo);
        AudioOut.Mixed += Listen;
        action();
        AudioOut.Mixed -= Listen;
        return [.. samples];
    }
}
