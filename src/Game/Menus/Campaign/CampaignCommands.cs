using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign;

/// <summary>Script commands for campaigns.</summary>
static class CampaignCommands
{
    static CampaignData Data => CampaignManager.inst.GetCampaignData(CampaignManager.Campaigns[0].Id);

    [Probe("campaign.shown")]
    static bool IsShown => CampaignManager.inst.MapIsShown;

    /// <summary>The ID of the current node, or the IDs of all nodes the player can choose from at a fork.</summary>
    [Probe("campaign.node")]
    static string Node => string.Join(", ", Data.CurrentRun?.NodesReadOnly.Where(static node => node.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose).Select(static node => node.Id) ?? []);

    [Probe("campaign.hearts")]
    static int Hearts => Data.CurrentRun?.Get(CurrencyType.Heart) ?? 0;

    [Probe("campaign.money")]
    static int Money => Data.CurrentRun?.Get(CurrencyType.Money) ?? 0;

    [Command("campaign.show")]
    static void Show() => CampaignManager.inst.ShowCampaign(CampaignManager.Campaigns[0].Id).Forget();

    [Command("campaign.press")]
    static void Press(string node) => Scenes.First<CampaignView>()!.Find(node)!.Press();
}
