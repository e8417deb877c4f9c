using Korvo.Audio;

namespace Mirevale.Unused.Audio;

/// <summary>The way to the mixer by names.</summary>
public class AudioMixerManager : SinglentonComponent<AudioMixerManager>
{
    public const string Snapshot_Default = "Default";
    public const string Snapshot_Slowmotion = "Slowmotion";

    public MixerGroup? GetGroup(string groupName) => AudioManager.Instance.GetGroup(groupName);

    /// <summary>The one above all others if the mixer lacks it.</summary>
    public MixerGroup GetGroup(EAudioMixerGroup group)
    {
        if (GetGroup(group.ToString()) is { } found)
            return found;
        EngineLog.Error($"No group '{group}' found!");
        return GetGroup(nameof(EAudioMixerGroup.Master))!;
    }

    /// <summary>Does nothing for an unknown snapshot.</summary>
    public void TransitionTo(string snapshotName, float duration)
    {
        if (Enum.TryParse(snapshotName, out ESnapshot snapshot))
            AudioManager.Instance.TransitionTo(snapshot, duration);
    }
}
