using Korvo.Audio;
using Mirevale.Gameplay.Roles;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A zone that plays a sound when the player enters it.</summary>
public class MO_SoundTrigger : TargetingZone, ITriggerListener
{
    public (float Min, float Max) VolumeFactorLimits = (0, 2), PitchFactorLimits = (0.1f, 3), MinDistanceLimits = (0, 500), MaxDistanceLimits = (0, 500);

    AudioInfoSO[] _availableInfos;
    SoundHandle? _audioPlayer;
    bool _hasBeenTriggered;

    public PropertySelectionKey AudioInfo { get; private set; }
    public PropertyFloat VolumeFactor { get; private set; }
    public PropertyFloat PitchFactor { get; private set; }

    /// <summary>Whether the sound comes from a position in the map. If not, it's equally loud everywhere.</summary>
    public PropertyBool IsSpatial { get; private set; }
    public PropertyFloat MinDistance { get; private set; }
    public PropertyFloat MaxDistance { get; private set; }
    public PropertyBool TriggerOnce { get; private set; }
    public PropertyBool StopOnExit { get; private set; }
    public PropertyUUID PlayAtTarget { get; private set; }

    protected override bool IsComplete => AudioInfo.Item != null;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (FilterCollider(other) && !(_hasBeenTriggered && TriggerOnce.Value) && _audioPlayer is not { IsPlaying: true } && AudioInfo.Item is AudioInfoSO info)
            Play(info);
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (StopOnExit.Value && FilterCollider(other))
            StopAudioPlayer();
    }

    protected override void OnInit()
    {
        base.OnInit();
        _availableInfos = [.. Game.contentManager.AudioInfos.Where(static info => info.CanBeUsedInMapEditor)];
        AudioInfo = CreateProperty(new PropertySelectionKey("AudioInfo", null, _availableInfos, static item => (item as AudioInfoSO)?.Name ?? "", AudioInfoFromKey));
        VolumeFactor = CreateProperty(new PropertyFloat("VolumeFactor", 1, VolumeFactorLimits));
        PitchFactor = CreateProperty(new PropertyFloat("PitchFactor", 1, PitchFactorLimits));
        IsSpatial = CreateProperty(new PropertyBool("IsSpatial", true));
        MinDistance = CreateProperty(new PropertyFloat("MinDistance", 15, MinDistanceLimits));
        MaxDistance = CreateProperty(new PropertyFloat("MaxDistance", 45, MaxDistanceLimits));
        TriggerOnce = CreateProperty(new PropertyBool("TriggerOnce", false));
        StopOnExit = CreateProperty(new PropertyBool("StopOnExit", false));
        PlayAtTarget = CreateTargetProperty("PlayAtTarget");
    }

    protected override void OnDestroyed() => StopAudioPlayer();

    void Play(AudioInfoSO info)
    {
        _hasBeenTriggered = true;
        _audioPlayer = AudioManager.Instance.Play(info, new()
        {
            VolumeFactor = VolumeFactor.Value, PitchFactor = PitchFactor.Value, IsSpatial = IsSpatial.Value,
            MinDistance = MinDistance.Value, MaxDistance = MaxDistance.Value, Position = Object.Position, Transform = Target?.Object,
        });
    }

    void StopAudioPlayer() => _audioPlayer?.Stop();

    bool FilterCollider(Collider other) => !IsEditorMode && SPlayer.FromHip(other) != null;

    AudioInfoSO? AudioInfoFromKey(string key) => Array.Find(_availableInfos, info => info.Name == key);
}
