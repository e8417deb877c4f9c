namespace Mirevale.Stick.Behaviour;

/// <summary>The rules that determine a figure's state from its emotions.</summary>
public class SO_StateRuleConfigs : DataAsset
{
    public List<StateRuleConfig> Configs = [];
}
