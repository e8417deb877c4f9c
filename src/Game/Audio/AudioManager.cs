using System.Diagnostics.CodeAnalysis;
using Mirevale.Data.Records;

namespace Korvo.Audio;

/// <summary>Plays every sound of the game, and is the only one to turn the mixer's knobs.</summary>
public class AudioManager : SinglentonComponent<AudioManager>
{
    const string MasterVolume = "MasterVolume";
    const string MusicVolume = "MusicVolume";

    /// <summary>How far the music sinks under a blast, in dB, and how fast it does and comes back, in seconds.</summary>
    const float MusicDuckGain = -4, DuckAttackTime = 0.05f, DuckReleaseTime = 0.9f;

    /// <summary>From where on a sound is heard as from afar, in metres, and how much later it is for each metre beyond, in seconds.</summary>
    const float FarSoundDistance = 20, DelayPerMetre = 0.01f;

    /// <summary>In real seconds, until it sounds as it does under water, or above it again.</summary>
    const float SnapshotFadeTime = 0.1f;

    static readonly AudioPlayArgs DefaultArgs = new();

    readonly EngineLogger _log = new("AudioManager");
    readonly Dictionary<AudioInfoSO, double> _tagCooldowns = [];
    Dictionary<string, MixerGroup> _mixerGroups;
    ESnapshot _currentSnapshot;
    bool _isUnderWater, _forceDefaultSnapshot;

    /// <summary>In dB: as the player has chosen, and what a blast takes off.</summary>
    float _musicVolume, _duckGain;

    public static AudioManager Instance => instance;

    /// <summary>Null if the sound is refused, or has yet to arrive from afar.</summary>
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
        player.push_before_scene_change = info.Loop || info.MixerGroup != EMixerGroup.UI;   // a click is heard to its end, wherever it leads
        if (!player.Play(info, args))
        {
            player.Push();
            return null;
        }
        if (args.CooldownTime > 0)
            _tagCooldowns[info] = Clock.Now + args.CooldownTime;
        return new(player);
    }

    /// <summary>On its own, or every sound would leave a closure behind.</summary>
    void PlayDelayed(AudioInfoSO info, AudioPlayArgs args, float delay) => this.WaitRealtime(() => Play(info, args), delay);

    /// <summary>Heard from a place.</summary>
    public SoundHandle? PlayAt(AudioInfoSO? info, Vector2 position) => Play(info, new() { Position = position, IsSpatial = true });

    /// <summary>Heard everywhere alike.</summary>
    public SoundHandle? Play2D(AudioInfoSO? info) => Play(info, DefaultArgs);

    public bool CanPlay([NotNullWhen(true)] AudioInfoSO? info)
    {
        if (info != null)
            return Pool.inst != null && _tagCooldowns.GetValueOrDefault(info) <= Clock.Now;   // the first level stands before the game is ready
        _log.Error("AudioManager: Provided AudioInfoSO is null!");
        return false;
    }

    /// <param name="volume">From 0 to 1.</param>
    public void SetVolume(float volume) => AudioOut.Set(MasterVolume, AudioUtils.LinearToDecibel(volume));

    public void EnableMusic(bool enable)
    {
        _musicVolume = enable ? GetGroup(EMixerGroup.Music).Volume : AudioUtils.Silence;
        SetDuckGain(_duckGain);
    }

    /// <summary>The music makes room for a blast.</summary>
    public void DuckMusic()
    {
        Tween.Stop(this);
        Tween.Value(this, _duckGain, MusicDuckGain, DuckAttackTime, SetDuckGain).InRealTime()
            .Then(() => Tween.Value(this, MusicDuckGain, 0, DuckReleaseTime, SetDuckGain).InRealTime().With(Ease.InOutSine));
    }

    /// <summary>As the player has chosen.</summary>
    public void Init(SettingsData settings)
    {
        SetVolume(settings.Volume);
        EnableMusic(settings.EnableMusic);
    }

    /// <param name="duration">In real seconds.</param>
    public void TransitionTo(ESnapshot snapshot, float duration)
    {
        if (snapshot == _currentSnapshot)
            return;
        _currentSnapshot = snapshot;
        ApplySnapshot(duration);
    }

    /// <summary>The player's head is under water: all is dull, as it is in slow motion anyway.</summary>
    public void SetUnderwater(bool isUnderwater)
    {
        _isUnderWater = isUnderwater;
        ApplySnapshot(SnapshotFadeTime);
    }

    /// <summary>While a film is shown, whatever happens to the player behind it.</summary>
    public void ForceDefaultSnapshot(bool force)
    {
        _forceDefaultSnapshot = force;
        ApplySnapshot(SnapshotFadeTime);
    }

    /// <summary>The one above all others if the mixer lacks it.</summary>
    public MixerGroup GetGroup(EMixerGroup mixerGroup) => GetGroup(Enum.GetName(mixerGroup)!) ?? _mixerGroups[nameof(EMixerGroup.Master)];

    internal MixerGroup? GetGroup(string groupName) => _mixerGroups.GetValueOrDefault(groupName);

    void ApplySnapshot(float duration) => AudioOut.Blend((_forceDefaultSnapshot ? ESnapshot.Default : _isUnderWater && _currentSnapshot == ESnapshot.Default ? ESnapshot.Underwater : _currentSnapshot).ToString(), duration);

    void SetDuckGain(float gain)
    {
        _duckGain = gain;
        AudioOut.Set(MusicVolume, _musicVolume + gain);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MixerGroup master = Assets.All<Mixer>("Audio")[0].Group;
        _mixerGroups = master.Groups.Prepend(master).ToDictionary(group => group.Name);
    }
}
