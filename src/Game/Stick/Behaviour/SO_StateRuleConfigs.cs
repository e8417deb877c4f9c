namespace Mirevale.Stick.Behaviour;

/// <summary>The rules that turn a figure's emotions into its state.</summary>
public class SO_StateRuleConfigs : DataAsset
{
    public List<StateRuleConfig> Configs = [];
}
