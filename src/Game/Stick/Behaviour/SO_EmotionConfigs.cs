namespace Mirevale.Stick.Behaviour;

/// <summary>The emotions a figure can have.</summary>
public class SO_EmotionConfigs : DataAsset
{
    public List<EmotionConfig> Configs = [];   // one for each emotion type
}
