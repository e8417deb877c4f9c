namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>The lines a figure can say in a certain situation.</summary>
public class SO_DialogueConfigs : DataAsset
{
    public List<DialogueConfig> Configs = [];

    /// <summary>The chance that the figure says anything at all, from 0 to 1.</summary>
    public float Chance = 0.5f;

    /// <summary>Lines with a higher priority interrupt others.</summary>
    public int Priority;

    /// <summary>Returns a random line in the player's language, or null if the figure stays silent.</summary>
    public StickDialogueArgs? Choose(float priority) => MRandom.Chance(Chance) && MRandom.RandomWeight(Configs) is { } line
        ? new(line.Text == "" ? "" : MFormat.Localize(line.Text), line.Sprite, priority)
        : null;
}
