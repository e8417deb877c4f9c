using Korvo.Audio;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Audio;

/// <summary>Defines a sound: the clips to pick from at random, and how to play them.</summary>
public class AudioInfoSO : DataAsset, IValidatable, ISelectableOption
{
    public List<AudioEntrySO> AudioEntries = [];
    public Vector2 VolumeRange = new(0.5f);   // minimum and maximum; each playback picks a random volume in between
    public Vector2 PitchRange = new(1);
    public bool Loop;
    public int MinEntryRepeats = 2;   // how many times a looping sound repeats a clip before it can switch to another
    public int MaxEntryRepeats = 2;   // how many times a clip can play in a row, unless MinEntryRepeats requires more
    public EMixerGroup MixerGroup;

    /// <summary>The sound to play instead, after a delay, when the source is far away.</summary>
    public AudioInfoSO? Far;

    public string LKey => $"Sound.Name.{Name}";

    /// <summary>Whether players can use the sound in their maps.</summary>
    public bool CanBeUsedInMapEditor => MixerGroup is EMixerGroup.SFX or EMixerGroup.Weapons or EMixerGroup.UI;

    public float Volume => MRandom.Range(VolumeRange);
    public float Pitch => MRandom.Range(PitchRange);

    /// <param name="name">Includes the folder, e.g. "Weapons/Cannon".</param>
    public static AudioInfoSO Get(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;

    public AudioEntrySO? GetEntry() => AudioEntries.Count > 0 ? MRandom.RandomWeight(AudioEntries) : null;

    /// <summary>Returns a random clip other than the current one, unless the sound has only one clip.</summary>
    public AudioEntrySO GetEntryAfter(AudioEntrySO current) =>
        AudioEntries.Count > 1 ? MRandom.RandomWeight(AudioEntries.FindAll(entry => entry != current))! : current;

    [GeneratedTextKeys("Sound.Name.")]
    static IEnumerable<string> Names => Assets.All<AudioInfoSO>("Audio/Infos").Where(static sound => sound.CanBeUsedInMapEditor).Select(static sound => sound.Name);

    /// <summary>Removes entries whose clip couldn't be loaded. The errors have already been logged.</summary>
    protected override void OnLoaded() => AudioEntries.RemoveAll(entry => entry.Clip == null);

    /// <summary>Checks that the name is unique, because players' maps refer to sounds by name.</summary>
    IEnumerable<string> IValidatable.Validate() => Assets.All<AudioInfoSO>("Audio/Infos").Count(other => other.Name == Name) > 1 ? ["Another sound has the same name."] : [];
}
