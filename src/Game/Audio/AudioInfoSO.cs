using Korvo.Audio;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Audio;

/// <summary>A sound: one or more clips to choose from at random, and how to play them.</summary>
public class AudioInfoSO : DataAsset, IValidatable, ISelectableOption
{
    public List<AudioEntrySO> AudioEntries = [];

    /// <summary>The range from which each play picks a random volume.</summary>
    public Vector2 VolumeRange = new(0.5f);
    public Vector2 PitchRange = new(1);
    public bool Loop;

    public int MinEntryRepeats = 2;   // how often a looping sound repeats a clip before another one can follow
    public int MaxEntryRepeats = 2;   // how often it does before another one must follow
    public EMixerGroup MixerGroup;

    /// <summary>Replaces the sound when it comes from far away, and plays with a delay.</summary>
    public AudioInfoSO? Far;

    public string LKey => $"Sound.Name.{Name}";

    /// <summary>Whether players can use the sound in their maps.</summary>
    public bool CanBeUsedInMapEditor => MixerGroup is EMixerGroup.SFX or EMixerGroup.Weapons or EMixerGroup.UI;

    public float Volume => MRandom.Range(VolumeRange);

    public float Pitch => MRandom.Range(PitchRange);

    /// <param name="name">Includes the folder, e.g. "Weapons/Cannon".</param>
    public static AudioInfoSO Get(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;

    public AudioEntrySO? GetEntry() => AudioEntries.Count > 0 ? MRandom.RandomWeight(AudioEntries) : null;

    /// <summary>Returns a different clip, unless there is only one.</summary>
    public AudioEntrySO GetEntryAfter(AudioEntrySO current) =>
        AudioEntries.Count > 1 ? MRandom.RandomWeight(AudioEntries.FindAll(entry => entry != current))! : current;

    [GeneratedTextKeys("Sound.Name.")]
    static IEnumerable<string> Names => Assets.All<AudioInfoSO>("Audio/Infos").Where(static sound => sound.CanBeUsedInMapEditor).Select(static sound => sound.Name);

    /// <summary>Ignores missing clips, for which there is already an error in the log.</summary>
    protected override void OnLoaded() => AudioEntries.RemoveAll(entry => entry.Clip == null);

    /// <summary>Names must be unique, because players' maps refer to sounds by name.</summary>
    IEnumerable<string> IValidatable.Validate() => Assets.All<AudioInfoSO>("Audio/Infos").Count(other => other.Name == Name) > 1 ? ["Another sound has the same name."] : [];
}
