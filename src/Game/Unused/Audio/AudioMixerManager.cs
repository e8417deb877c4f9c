using Korvo.Audio;

namespace Mirevale.Unused.Audio;

/// <summary>Provides access to the audio mixer's groups and snapshots by name.</summary>
public class AudioMixerManager : SinglentonComponent<AudioMixerManager>
{
    public const string Snapshot_Default = "Default";
    public const string Snapshot_Slowmotion = "Slowmotion";

    public MixerGroup? GetGroup(string groupName) => AudioManager.Instance.GetGroup(groupName);

    /// <summary>Returns a group, or the master group if the mixer has no such group.</summary>
    public MixerGroup GetGroup(EAudioMixerGroup group)
    {
        if (GetGroup(group.ToString()) is { } found)
            return found;
        EngineLog.Error($"No group '{group}' found!");
        return GetGroup(nameof(EAudioMixerGroup.Master))!;
    }

    /// <summary>Transitions to a snapshot, or does nothing if there is none with this name.</summary>
    public void TransitionTo(string snapshotName, float duration)
    {
        if (Enum.TryParse(snapshotName, out ESnapshot snapshot))
            AudioManager.Instance.TransitionTo(snapshot, duration);
    }
}
