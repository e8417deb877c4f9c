namespace Korvo.Audio;

/// <summary>A pooled audio source that plays one sound at a time.</summary>
public class AudioPlayer : PoolObject
{
    public const string PoolPath = "Prefabs/Pool/AudioPlayer";
    const float MinPitch = 0.01f;

    readonly EngineLogger _log = new("AudioPlayer");
    AudioInfoSO _info;
    AudioEntrySO _entry;
    AudioPlayArgs _args;
    SceneObject? _parentT;
    Action? _onEnded;
    int _repeatCount;
    double _entryEndTime = double.PositiveInfinity;   // real time

    public AudioSource AudioSource;

    /// <summary>Incremented whenever this object returns to its pool, so each <see cref="SoundHandle"/> can tell that its sound has ended.</summary>
    internal int Generation { get; private set; }

    /// <summary>Plays a sound. If the sound has no clips, logs an error and returns false.</summary>
    public bool Play(AudioInfoSO info, AudioPlayArgs args)
    {
        if (info.GetEntry() is not { } entry)
        {
            _log.Error($"AudioPlayer: {info.Name} has no or invalid entries!");
            return false;
        }
        AudioSource.Stop();
        _info = info;
        _args = args;
        _onEnded = args.OnEnded;
        _repeatCount = 0;
        Object.Position = args.Transform?.Position ?? args.Position;
        AttachToTransform(args.Transform);
        AudioSource.Spatial = args.IsSpatial;
        AudioSource.Near = args.MinDistance;
        AudioSource.Far = args.MaxDistance;
        AudioSource.Loop = info.Loop;
        AudioSource.Group = AudioManager.Instance.GetGroup(info.MixerGroup).Name;
        _entryEndTime = Clock.RealNow;
        PlayEntry(entry);
        return true;
    }

    /// <param name="push">Whether to return this object to its pool as well.</param>
    public void Stop(bool push)
    {
        AudioSource.Stop();
        _entryEndTime = double.PositiveInfinity;
        Action? onEnded = _onEnded;
        _onEnded = null;
        if (push)
            Push();
        onEnded?.Invoke();
    }

    public void Mute(bool mute) => AudioSource.Mute = mute;

    /// <summary>Makes the sound follow an object and end when that object is destroyed.</summary>
    public void AttachToTransform(SceneObject? transform) => _parentT = transform;

    public override void OnPush()
    {
        (_parentT, _onEnded, _entryEndTime) = (null, null, double.PositiveInfinity);
        Mute(false);
        Generation++;
        base.OnPush();
    }

    protected override void OnFrame()
    {
        if (_parentT != null && !_parentT.Exists())
        {
            Stop(push: true);
            return;
        }
        if (_parentT != null)
            Object.Position = _parentT.Position;
        if (Clock.RealNow < _entryEndTime)
            return;
        if (_info.Loop)
            PlayNextEntry();
        else if (!AudioSource.IsPlaying)   // may still be playing, because slow motion stretches sounds
            Stop(push: true);
    }

    /// <summary>Repeats the current clip, or switches to another one after enough repeats.</summary>
    void PlayNextEntry()
    {
        _repeatCount++;
        if (_repeatCount <= _info.MinEntryRepeats || _repeatCount < _info.MaxEntryRepeats && MRandom.GetBool())
        {
            _entryEndTime += EntryLength;
            return;
        }
        _repeatCount = 0;
        PlayEntry(_info.GetEntryAfter(_entry));
    }

    /// <summary>Plays a clip. If it's already playing, only updates the volume and pitch, so there is no gap.</summary>
    void PlayEntry(AudioEntrySO entry)
    {
        _entry = entry;
        bool isAlreadyPlaying = AudioSource.IsPlaying && AudioSource.Sound == entry.Clip;
        float pitch = _info.Pitch * entry.Pitch * _args.PitchFactor;
        AudioSource.Pitch = MathF.CopySign(MathF.Max(MathF.Abs(pitch), MinPitch), pitch);
        AudioSource.Volume = _info.Volume * entry.Volume * _args.VolumeFactor;
        AudioSource.Sound = entry.Clip;
        if (!isAlreadyPlaying)
            AudioSource.Play();
        _entryEndTime += EntryLength;
    }

    float EntryLength => AudioSource.Sound!.Length / MathF.Abs(AudioSource.Pitch);

    [Template(PoolPath)]
    static SceneObject BuildPlayer()
    {
        var source = new AudioSource();
        return new("AudioPlayer") { source, new AudioPlayer { AudioSource = source } };
    }
}
