namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Lines for one occasion.</summary>
public class SO_DialogueConfigs : DataAsset
{
    public List<DialogueConfig> Configs = [];

    /// <summary>How often anything is said at all.</summary>
    public float Chance = 0.5f;

    /// <summary>More important lines don't wait for others.</summary>
    public int Priority;

    /// <summary>A line in the player's language, or none.</summary>
    public StickDialogueArgs? Choose(float priority) => MRandom.Chance(Chance) && MRandom.RandomWeight(Configs) is { } line
        ? new(line.Text == "" ? "" : MFormat.Localize(line.Text), line.Sprite, priority)
        : null;
}
