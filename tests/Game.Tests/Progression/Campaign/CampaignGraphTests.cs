using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Tests.Progression.Campaign;

public class CampaignGraphTests
{
    /// <summary>After two paths merge, each step counts once for each path.</summary>
    [Fact]
    public void Paths_can_split_and_merge()
    {
        Loop.Begin();
        CampaignNodeInfo last = Node("last"), left = Node("left", last), right = Node("right", last), first = Node("first", left, right);
        var campaign = new CampaignInfo { Name = "Trial", FirstNode = first, EndNode = last };
        campaign.Init();
        Assert.Equal(["first", "left", "last", "right", "last"], campaign.Nodes.Select(static node => node.Id));
        Assert.Equal(["left", "right"], last.ParentNodes.Select(static node => node.Id));
        Assert.Equal((5, 3, "Campaign_Trial_left"), (campaign.TotalPathLength, campaign.ShortestPathLength, left.SceneName));
        Assert.Equal([first, left, last], CampaignPathfinder.ShortestPath(first, last));
        Assert.Equal([last], CampaignPathfinder.ShortestPath(last, last));
        Assert.Null(CampaignPathfinder.ShortestPath(left, right));
    }

    /// <summary>If the run couldn't continue, the player would be stuck on a map with nothing to select.</summary>
    [Theory]
    [InlineData("first", "left right")]
    [InlineData("first right", "last")]
    [InlineData("", "first")]
    public void Runs_continue_if_an_update_has_removed_the_current_step(string completed, string next)
    {
        CampaignNodeInfo last = Node("last"), first = Node("first", Node("left", last), Node("right", last));
        var campaign = new CampaignInfo { Name = "Trial", FirstNode = first, EndNode = last };
        campaign.Init();
        var run = new CampaignRunData();
        foreach (string step in completed.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            run.GetNodeData(step).State.Value = CampaignNodeState.Completed;
        run.GetNodeData("gone").State.Value = CampaignNodeState.Current;
        run.EnsureNextStep(campaign);
        Assert.Equal(next, string.Join(' ', run.Nodes.Where(static step => step.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose).Select(static step => step.Id).Order()));
    }

    static CampaignNodeInfo_Level Node(string id, params CampaignNodeInfo[] next) => new() { Name = id, ChildNodes = [.. next] };

    [Theory]
    [InlineData("Wall", "Hill", "A path leads back to 'Hill'.")]
    [InlineData("Hill", "Loot Wall", "'Loot' is at a fork, where players can only choose between levels.")]
    [InlineData("Wall", "Soup", "After 'Hill', one path has more levels than another.")]
    [InlineData("Wall", "Camp", "No path leads from 'Wall' to 'Camp'.")]
    [InlineData("Wall", "Nowhere", "'Nowhere' has no level.")]
    [InlineData("Wall", "Nowhere", "'Nowhere' is missing from the map.")]
    public void Validator_reports_paths_that_cannot_be_finished(string from, string to, string error)
    {
        Setup.UseContent();
        Loop.Begin();
        Find(from).ChildNodes = [.. to.Split(' ').Select(Find)];
        var campaign = Assets.Get<CampaignInfo>("Campaigns/Jungle")!;
        IValidatable map = campaign.MapTemplate.Sample.GetInChildren<CampaignMap>()!;
        Assert.Contains(error, ((IValidatable)campaign).Validate().Concat(map.Validate()));
        Setup.UseContent();
    }

    static CampaignNodeInfo Find(string id) => id == "Nowhere" ? Node(id, Find("Orchard")) : Assets.Get<CampaignNodeInfo>("Campaigns/Jungle/" + id)!;
}
