using Mirevale.Progression.Campaign;

namespace Mirevale.Menus.Campaign;

/// <summary>Shows how many levels the player completed in a run and how much money they collected.</summary>
public class CampaignStatsDrawer : Component
{
    public SceneObject StatsContainer;
    public Template StatDrawer;

    public void Draw(CampaignStats stats)
    {
        stats.Resources.Get(CurrencyType.Money, out Currency? money);
        AddStat(MFormat.Localize("Campaign.Stat.LevelsCompleted"), $"{stats.LevelsCompleted}/{stats.TotalLevels}");
        AddStat(MFormat.Localize("Campaign.Stat.MoneyInBank"), MFormat.CurrencyStr(money ?? new(CurrencyType.Money, 0)));
    }

    public void AddStat(string key, string value) => StatDrawer.Create<UIKeyValueDrawer>(StatsContainer).Draw(key, value);

    internal static CampaignStatsDrawer Build()
    {
        var drawer = new CampaignStatsDrawer { StatDrawer = new("Stat", UIKeyValueDrawer.Build) };
        drawer.StatsContainer = UiKit.Column();
        drawer.StatsContainer.Add(drawer);
        return drawer;
    }
}
