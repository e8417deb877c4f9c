namespace Mirevale.Stick.Behaviour;

/// <summary>A character: what a figure does about its feelings.</summary>
public class SO_StateRuleConfigs : DataAsset
{
    public List<StateRuleConfig> Configs = [];
}
