using Korvo.Audio;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Audio;

/// <summary>A sound of the game: the clips that it is heard as by turns, and how they are played.</summary>
public class AudioInfoSO : DataAsset, IValidatable, ISelectableOption
{
    public List<AudioEntrySO> AudioEntries = [];

    /// <summary>From and to: each play draws its own.</summary>
    public Vector2 VolumeRange = new(0.5f);
    public Vector2 PitchRange = new(1);

    /// <summary>Plays until it is stopped.</summary>
    public bool Loop;

    /// <summary>How often a clip of a loop is repeated before another one may follow, and before another one must.</summary>
    public int MinEntryRepeats = 2;
    public int MaxEntryRepeats = 2;
    public EMixerGroup MixerGroup;

    /// <summary>What is heard instead from far away, and later.</summary>
    public AudioInfoSO? Far;

    public string LKey => $"Sound.Name.{Name}";

    /// <summary>Players can put it into their maps.</summary>
    public bool CanBeUsedInMapEditor => MixerGroup is EMixerGroup.SFX or EMixerGroup.Weapons or EMixerGroup.UI;

    public float Volume => MRandom.Range(VolumeRange);

    public float Pitch => MRandom.Range(PitchRange);

    /// <param name="name">With its folder, as in "Weapons/Cannon".</param>
    public static AudioInfoSO Get(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;

    public AudioEntrySO? GetEntry() => AudioEntries.Count > 0 ? MRandom.RandomWeight(AudioEntries) : null;

    /// <summary>Another one, unless there is no other.</summary>
    public AudioEntrySO GetEntryAfter(AudioEntrySO current) =>
        AudioEntries.Count > 1 ? MRandom.RandomWeight(AudioEntries.FindAll(entry => entry != current))! : current;

    [GeneratedTextKeys("Sound.Name.")]
    static IEnumerable<string> Names => Assets.All<AudioInfoSO>("Audio/Infos").Where(static sound => sound.CanBeUsedInMapEditor).Select(static sound => sound.Name);

    /// <summary>A clip that is missing has had its error line.</summary>
    protected override void OnLoaded() => AudioEntries.RemoveAll(entry => entry.Clip == null);

    /// <summary>Player-made maps know sounds by their names.</summary>
    IEnumerable<string> IValidatable.Validate() => Assets.All<AudioInfoSO>("Audio/Infos").Count(other => other.Name == Name) > 1 ? ["Another sound has the same name."] : [];
}
