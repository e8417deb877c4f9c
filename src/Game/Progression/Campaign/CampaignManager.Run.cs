using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>What wins and losses mean for the run.</summary>
public partial class CampaignManager
{
    /// <summary>What the player brings home from a run that he has won, until it is paid.</summary>
    RewardCurrency? _bank;

    /// <summary>A level was won, in a campaign or not. The map completes the step when it is next seen, even if that is after a restart.</summary>
    public void OnLevelCompleted()
    {
        if (FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out CampaignNodeInfo? node)
            && GetCampaignData(campaign.Id) is { Completed: false, CurrentRun.CurrentNode: { } current } && current.Id == node.Id && !current.Tags.Contains(CampaignNodeData.TAG_WON))
            current.Tags.Add(CampaignNodeData.TAG_WON);
    }

    /// <summary>Only if its level has been won.</summary>
    public void CompleteCurrentStep()
    {
        CampaignData data = _map!.CampaignData!;
        if (data is not { Completed: false, CurrentRun.CurrentNode: { } current } || !current.Tags.Remove(CampaignNodeData.TAG_WON))
            return;
        _map.CompleteCurrentStep();
        CancelAllCampaignNotifications(data.Id!);
        if (data.Completed)
            return;
        ScheduleNotification(CampaignNotificationType.InactiveDays, data.Id!);
        if (!data.CurrentRun.CanPlay)
            ScheduleNotification(CampaignNotificationType.LevelUnlocked, data.Id!);
    }

    /// <summary>Costs a heart. With the last one the run is over.</summary>
    public void LoseLevel()
    {
        CampaignData data = _map!.CampaignData!;
        TakeHeart(data.CurrentRun!);
        if (IsLost(data))
            EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: false));
    }

    /// <summary>Back among the living, with one heart.</summary>
    public void Respawn()
    {
        CampaignRunData run = _map!.CampaignData!.CurrentRun!;
        run.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 1));
        run.Revives--;
        SaveRun();
    }

    /// <summary>Holds the game and asks the player whether he gives the running level up for the map or the menu, then tells what he answered. Where nothing can be lost nobody asks.</summary>
    public void TryLeaveLevel(Action<bool>? callback, bool toMenu = false)
    {
        if (GameSystem.inst.Result == GameResult.Win || _map.Exists() && _map.CampaignData is { Completed: true })
        {
            Answer(true);
            return;
        }
        UIContainer question = MessageScreen.YesNo(MFormat.Localize("Campaign.LeaveLevel.Title"), MFormat.Localize("Campaign.LeaveLevel.Message", $"-1 {MFormat.TextIconStr(TextIcon.Heart)}"), Answer);
        Clock.Pause(question);
        question.OutlivesScene = false;   // a friend's map may begin meanwhile

        void Answer(bool leaves)
        {
            if (leaves && GameSystem.inst.Exists())
            {
                if (toMenu)
                    LeaveToMenu();
                else
                    GameSystem.inst.ForceFinishGame(GameResult.Lose);
            }
            callback?.Invoke(leaves);
        }
    }

    public CampaignStats GetCurrentRunStats()
    {
        (CampaignInfo info, CampaignRunData run) = (GetCampaignInfo(_map!.CampaignData!.Id)!, _map.CampaignData.CurrentRun!);
        return new()
        {
            LevelsCompleted = run.NodesReadOnly.Count(node => node.State.Value == CampaignNodeState.Completed && info.GetNodeInfo(node.Id) is CampaignNodeInfo_Level),
            TotalLevels = info.LevelsOnShortestPath,
            Resources = run.ResourcesContainer,
        };
    }

    /// <summary>Pays the bank of a run that was won. Whoever is torn away before gets it at the next start.</summary>
    public void CompleteCampaignGetBank()
    {
        if (_bank != null)
            PendingRewards.Pay(_bank, new() { ScreenPosition = App.Size / 2 });
        _bank = null;
    }

    /// <summary>The run is over. A lost one is forgotten.</summary>
    public void CleanupAndExit(bool win)
    {
        CampaignData data = _map!.CampaignData!;
        HideMapView();
        _map.DisposeCampaign();
        if (!win)
            data.CurrentRun = null;
        SaveRun();
    }

    /// <summary>All that the campaign pays becomes the player's together with the win.</summary>
    internal void Complete(CampaignInfo campaign, CampaignData data)
    {
        data.Completed = true;
        EconomyManager.Inst.ClaimReward(campaign.Reward);
        WearPrize(campaign.Reward);
        PendingRewards.Add(_bank = new RewardCurrency(new Currency(CurrencyType.Money, data.CurrentRun!.Get(CurrencyType.Money))));
        EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: true));
    }

    /// <summary>As a win is: whoever has seen it keeps it, even if the program ends in this moment.</summary>
    internal static void SaveRun()
    {
        Game.SaveProgress().Forget();
        Files.Flush();
    }

    /// <summary>Past the map, which otherwise takes the heart. If it was the last one, the map says so when it is next seen.</summary>
    void LeaveToMenu()
    {
        GameSystem.inst.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        if (GameSystem.inst.Result == GameResult.Lose && FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out _) && GetCampaignData(campaign.Id).CurrentRun is { } run)
            TakeHeart(run);
        GameSystem.inst.GotoMenu().Forget();
    }

    /// <summary>Whoever has won the campaign needs no hearts in it any more.</summary>
    static bool IsLost(CampaignData data) => !data.Completed && data.CurrentRun!.Get(CurrencyType.Heart) == 0;

    static void TakeHeart(CampaignRunData run)
    {
        run.ResourcesContainer.Take(new Currency(CurrencyType.Heart, 1));
        SaveRun();
    }

    /// <summary>The hat has just landed on his head.</summary>
    static void WearPrize(Reward prize)
    {
        if (prize is RewardProduct { ProductId: var id } && Game.contentManager.SkinInfos.Find(skin => skin.ProductId == id) is { } skin)
            Belongings.TryAddProductToSelect(skin);
    }
}
