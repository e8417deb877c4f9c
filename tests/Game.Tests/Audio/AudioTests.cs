using Engine.Tests.Audio;
using Korvo.Audio;
using Mirevale.Audio;
using Mirevale.Core.Modes;
using Mirevale.Effects;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Unused.Audio;
using Mirevale.Stick.Behaviour;

namespace Mirevale.Tests.Audio;

/// <summary>All levels are measured on what the mixer hands out.</summary>
public sealed class AudioTests : IDisposable
{
    readonly EngineLines _log = new();

    public void Dispose() => _log.Dispose();

    /// <summary>Music has -26 LUFS.</summary>
    [Fact]
    public void Every_effect_is_heard_above_the_music_and_none_crackles()
    {
        using Play play = Play.Start();
        Game.Inst.musicManager.StopMusic();
        List<AudioInfoSO> sounds = Assets.All<AudioInfoSO>("Audio").FindAll(static info => info.MixerGroup != EMixerGroup.Music);
        Assert.True(sounds.Count >= 90);
        foreach (AudioInfoSO info in sounds)
        {
            SoundHandle sound = AudioManager.Instance.Play2D(info)!.Value;
            float[] heard = Hear(() => play.Wait(info.AudioEntries[0].Clip.Length));
            double loudness = Loudness.OfLoudestMoment(heard), peak = 20 * Math.Log10(heard.Max(MathF.Abs));
            Assert.True(loudness > -24 && peak < -1, $"{info.Name} has {loudness:F1} LUFS and peaks at {peak:F1} dB.");
            sound.Stop();
        }
    }

    [Theory]
    [InlineData("Level01", "Default")]
    [InlineData("Level04", "Fancy")]
    [InlineData("Level10", "Jungle")]
    public void A_level_plays_its_world_s_tune_with_drums_while_an_enemy_is_alert(string level, string world)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        LevelMusic music = Scenes.First<LevelMusic>()!;
        Assert.Equal(Assets.Get<Sound>($"Audio/Music/{world}#tune"), music.Tune.Sound);
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        enemy.startSettings.kinematic = true;
        enemy.ConfigureEnemy();
        GameSystem.inst.AddEnemy(enemy);
        play.Wait(1);
        Assert.Equal((true, true, 0), (music.Tune.IsPlaying, music.Drums.IsPlaying, music.Drums.Volume));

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
    public void Shootouts_and_rides_have_tunes_of_their_own(string level, string tune)
    {
        using Play play = Play.Start(level);
        play.Until(() => Scenes.First<LevelMusic>() is { Tune.IsPlaying: true });
        Assert.Equal(Assets.Get<Sound>($"Audio/Music/{tune}#tune"), Scenes.First<LevelMusic>()!.Tune.Sound);
    }

    [Fact]
    public void The_music_makes_room_for_a_blast()
    {
        using Play play = Play.Start("Level01");
        float before = AudioOut.Get("MusicVolume");
        for (int i = 0; i < 2; i++)
        {
            EffectsManager.instance.SummonParticle<ExplosionParticle>(default, 0);
            play.Wait(0.07f);
            Assert.Equal(before - 4, AudioOut.Get("MusicVolume"), 0.1f);
            play.Wait(0.4f);
            Assert.InRange(AudioOut.Get("MusicVolume"), before - 3.5f, before - 0.5f);
        }
        play.Wait(0.6f);
        Assert.Equal(before, AudioOut.Get("MusicVolume"));
    }

    [Fact]
    public void A_click_is_heard_to_its_end_wherever_it_leads()
    {
        using Play play = Play.Start();
        SoundHandle bought = AudioManager.Instance.Play2D(Sound("Purchase"))!.Value, gate = AudioManager.Instance.Play2D(Sound("Level/Gate"))!.Value;
        Game.LoadLevel("Level01").Forget();
        play.Until(() => !gate.IsPlaying);
        Assert.True(bought.IsPlaying);
        play.Wait(2);
        Assert.False(bought.IsPlaying);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bare_clip_goes_back_to_its_pool_after_its_level(bool unscaledTime)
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
    public void The_saved_volume_holds_from_the_start()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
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
        Assert.InRange(Hear(() => play.Wait(3))[^48_000..].Max(), 0, 0.0001f);   // the room rings on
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
                    Scenes.First<LevelMusic>()!.Tune.Stop();
                    play.Wait(0.5f);
                    Assert.InRange(Hear(() => play.Wait(0.5f)).Max(), 0, 0.002f);   // the room rings on
                    Game.LoadMenu().Forget();
                    play.Until(() => Game.gameMode is { IsRunning: true, gameModeType: GameModeType.Menu });
                    play.Wait(0.5f);
                }
            });
        Range last = (went.Length - 10000)..went.Length;
        Assert.True(went[last].Max() > 0.01f);
        Assert.All(stayed[last].Zip(went[last]), static both => Assert.Equal(both.First, both.Second, 0.002f));
    }

    [Fact]
    public void What_is_held_of_a_sound_dies_with_it()
    {
        using Play play = Play.Start();
        AudioInfoSO click = Sound("Click"), success = Sound("Success");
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
    public void Slow_motion_lets_a_sound_end_later_and_a_target_takes_it_along()
    {
        using Play play = Play.Start();
        AudioManager.Instance.TransitionTo(ESnapshot.Slowmotion, 0);
        var target = new SceneObject("Target");
        Scenes.Active.Add(target);
        var bang = new AudioInfoSO { AudioEntries = [new() { Clip = Assets.Get<Sound>("Audio/Effects#blast-near")! }], MixerGroup = EMixerGroup.SFX };
        SoundHandle slow = AudioManager.Instance.Play2D(bang)!.Value;
        SoundHandle carried = AudioManager.Instance.Play(bang, new AudioPlayArgs { Transform = target })!.Value;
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
        play.AllowError("AudioManager: Provided AudioInfoSO is null!");
        play.AllowError("AudioPlayer: Nothing has no or invalid entries!");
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
