using System.Diagnostics.CodeAnalysis;
using Mirevale.Data.Records;

namespace Korvo.Audio;

/// <summary>Plays the sounds that are defined by an <see cref="AudioInfoSO"/>, and controls the mixer. Nothing else should change the mixer's settings.</summary>
public class AudioManager : SinglentonComponent<AudioManager>
{
    const string MasterVolume = "MasterVolume";
    const string MusicVolume = "MusicVolume";
    const float MusicDuckGain = -4,   // dB, during explosions
        DuckAttackTime = 0.05f,   // seconds
        DuckReleaseTime = 0.9f;   // seconds
    const float FarSoundDistance = 20,   // metres; sounds from further away are replaced by their distant version
        DelayPerMetre = 0.01f;   // seconds per metre beyond FarSoundDistance
    const float SnapshotFadeTime = 0.1f;   // seconds (real time)

    static readonly AudioPlayArgs DefaultArgs = new();

    readonly EngineLogger _log = new("AudioManager");
    readonly Dictionary<AudioInfoSO, double> _tagCooldowns = [];
    Dictionary<string, MixerGroup> _mixerGroups;
    ESnapshot _currentSnapshot;
    bool _isUnderwater, _forceDefaultSnapshot;
    float _musicVolume,   // dB, from the player's settings
        _duckGain;   // dB; below 0 during explosions

    public static AudioManager Instance => instance;

    /// <summary>Plays a sound. Returns null if the sound is missing, on cooldown, or so far away that it's delayed.</summary>
    public SoundHandle? Play(AudioInfoSO? info, AudioPlayArgs? args)
    {
        if (args == null)
        {
            _log.Warning("AudioManager: Provided AudioPlayArgs are null, using default!");
            args = DefaultArgs;
        }
        if (!CanPlay(info))
            return null;
        if (info.Far != null && args.IsSpatial && Vector2.Distance(args.Transform?.Position ?? args.Position, AudioOut.Listener) - FarSoundDistance is > 0 and var extraDistance)
        {
            PlayDelayed(info.Far, args, extraDistance * DelayPerMetre);
            return null;
        }
        var player = Pool.Get<AudioPlayer>(AudioPlayer.PoolPath);
        player.push_before_scene_change = info.Loop || info.MixerGroup != EMixerGroup.UI;   // UI sounds outlast scene changes, so a click that opens another scene isn't cut off
        if (!player.Play(info, args))
        {
            player.Push();
            return null;
        }
        if (args.CooldownTime > 0)
            _tagCooldowns[info] = Clock.Now + args.CooldownTime;
        return new(player);
    }

    /// <summary>Plays a sound after a delay. Separate from <see cref="Play"/>, where the lambda would allocate a closure on every call.</summary>
    void PlayDelayed(AudioInfoSO info, AudioPlayArgs args, float delay) => this.WaitRealtime(() => Play(info, args), delay);

    /// <summary>Plays a spatial sound at this position.</summary>
    public SoundHandle? PlayAt(AudioInfoSO? info, Vector2 position) => Play(info, new() { Position = position, IsSpatial = true });

    /// <summary>Plays a non-spatial sound, which is equally loud everywhere.</summary>
    public SoundHandle? Play2D(AudioInfoSO? info) => Play(info, DefaultArgs);

    public bool CanPlay([NotNullWhen(true)] AudioInfoSO? info)
    {
        if (info != null)
            return Pool.inst != null && _tagCooldowns.GetValueOrDefault(info) <= Clock.Now;   // Pool.inst is null while the game is still starting
        _log.Error("AudioManager: Provided AudioInfoSO is null!");
        return false;
    }

    /// <param name="volume">From 0 to 1.</param>
    public void SetVolume(float volume) => AudioOut.SetVolume(MasterVolume, AudioUtils.LinearToDecibel(volume));

    public void EnableMusic(bool enable)
    {
        _musicVolume = enable ? GetGroup(EMixerGroup.Music).Volume : AudioUtils.Silence;
        SetDuckGain(_duckGain);
    }

    /// <summary>Briefly turns the music down to make explosions stand out.</summary>
    public void DuckMusic()
    {
        Tween.Stop(this);
        Tween.Value(this, _duckGain, MusicDuckGain, DuckAttackTime, SetDuckGain).InRealTime()
            .Then(() => Tween.Value(this, MusicDuckGain, 0, DuckReleaseTime, SetDuckGain).InRealTime().With(Ease.InOutSine));
    }

    /// <summary>Applies the player's audio settings.</summary>
    public void Init(SettingsData settings)
    {
        SetVolume(settings.Volume);
        EnableMusic(settings.EnableMusic);
    }

    /// <param name="duration">In seconds (real time).</param>
    public void TransitionTo(ESnapshot snapshot, float duration)
    {
        if (snapshot == _currentSnapshot)
            return;
        _currentSnapshot = snapshot;
        ApplySnapshot(duration);
    }

    /// <summary>Muffles sound effects and music while the player's head is underwater. Has no effect during slow motion, which already muffles the sound effects.</summary>
    public void SetUnderwater(bool isUnderwater)
    {
        _isUnderwater = isUnderwater;
        ApplySnapshot(SnapshotFadeTime);
    }

    /// <summary>Keeps the mixer at its default settings during an ad, even in slow motion or underwater.</summary>
    public void ForceDefaultSnapshot(bool force)
    {
        _forceDefaultSnapshot = force;
        ApplySnapshot(SnapshotFadeTime);
    }

    /// <summary>Returns the mixer group, or the master group if it's missing.</summary>
    public MixerGroup GetGroup(EMixerGroup mixerGroup) => GetGroup(Enum.GetName(mixerGroup)!) ?? _mixerGroups[nameof(EMixerGroup.Master)];

    internal MixerGroup? GetGroup(string groupName) => _mixerGroups.GetValueOrDefault(groupName);

    void ApplySnapshot(float duration) => AudioOut.FadeToSnapshot((_forceDefaultSnapshot ? ESnapshot.Default : _isUnderwater && _currentSnapshot == ESnapshot.Default ? ESnapshot.Underwater : _currentSnapshot).ToString(), duration);

    void SetDuckGain(float gain)
    {
        _duckGain = gain;
        AudioOut.SetVolume(MusicVolume, _musicVolume + gain);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MixerGroup master = Assets.All<Mixer>("Audio")[0].Group;
        _mixerGroups = master.Groups.Prepend(master).ToDictionary(group => group.Name);
    }
}
