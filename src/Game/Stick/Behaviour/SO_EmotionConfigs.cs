namespace Mirevale.Stick.Behaviour;

/// <summary>What a figure can feel.</summary>
public class SO_EmotionConfigs : DataAsset
{
    /// <summary>One for each type.</summary>
    public List<EmotionConfig> Configs = [];
}
