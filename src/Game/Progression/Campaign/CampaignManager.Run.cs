using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Progression.Campaign;

/// <summary>Handles wins and defeats during a run.</summary>
public partial class CampaignManager
{
    /// <summary>The money from a run the player has won, until it's paid out.</summary>
    RewardCurrency? _bankReward;

    /// <summary>Marks the current step as won. The map completes the step the next time it opens, even if the game has been restarted.</summary>
    public void OnLevelCompleted()
    {
        if (FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out CampaignNodeInfo? node)
            && GetCampaignData(campaign.Id) is { Completed: false, CurrentRun.CurrentNode: { } current } && current.Id == node.Id && !current.Tags.Contains(CampaignNodeData.TAG_WON))
            current.Tags.Add(CampaignNodeData.TAG_WON);
    }

    /// <summary>Completes the current step on the map, but only if the player has won its level.</summary>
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

    /// <summary>Takes a heart from the player. Ends the run if that was the last heart.</summary>
    public void LoseLevel()
    {
        CampaignData data = _map!.CampaignData!;
        RemoveHeart(data.CurrentRun!);
        if (IsLost(data))
            EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: false));
    }

    /// <summary>Revives the player with one heart.</summary>
    public void Respawn()
    {
        CampaignRunData run = _map!.CampaignData!.CurrentRun!;
        run.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 1));
        run.Revives--;
        SaveRun();
    }

    /// <summary>Asks the player to confirm giving up the level, unless they have already won it. Passes the answer to the callback.</summary>
    public void TryLeaveLevel(Action<bool>? callback, bool toMenu = false)
    {
        if (GameSystem.inst.Result == GameResult.Win || _map.Exists() && _map.CampaignData is { Completed: true })
        {
            OnAnswer(true);
            return;
        }
        string message = MFormat.Localize("Campaign.LeaveLevel.Message", $"-1 {MFormat.TextIconStr(TextIcon.Heart)}");
        UIContainer dialog = MessageScreen.ConfirmDestructiveAction(MFormat.Localize("Campaign.LeaveLevel.Title"), message, MFormat.Localize("PauseScreen.Leave"), [], "quit", OnAnswer);
        Clock.Pause(dialog);
        dialog.OutlivesScene = false;   // closes the dialog if the player follows a link to a friend's map

        void OnAnswer(bool shouldLeave)
        {
            if (shouldLeave && GameSystem.inst.Exists())
            {
                if (toMenu)
                    LeaveToMenu();
                else
                    GameSystem.inst.ForceFinishGame(GameResult.Lose);
            }
            callback?.Invoke(shouldLeave);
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

    /// <summary>Pays out the money from a won run. If the game is closed first, it's paid out at the next start.</summary>
    public void CompleteCampaignGetBank()
    {
        if (_bankReward != null)
            PendingRewards.PayOut(_bankReward, new() { ScreenPosition = App.Size / 2 });
        _bankReward = null;
    }

    /// <summary>Closes the map at the end of a run, and deletes the run if it was lost.</summary>
    public void CleanupAndExit(bool win)
    {
        CampaignData data = _map!.CampaignData!;
        HideMapView();
        _map.DisposeCampaign();
        if (!win)
            data.CurrentRun = null;
        SaveRun();
    }

    /// <summary>Completes the campaign and grants its reward in the same save.</summary>
    internal void Complete(CampaignInfo campaign, CampaignData data)
    {
        data.Completed = true;
        EconomyManager.Inst.ClaimReward(campaign.Reward);
        EquipReward(campaign.Reward);
        PendingRewards.Add(_bankReward = new RewardCurrency(new Currency(CurrencyType.Money, data.CurrentRun!.Get(CurrencyType.Money))));
        EventManager.instance.TriggerEvent(new CampaignEndEvent(IsWon: true));
    }

    /// <summary>Saves immediately, so wins and defeats count even if the game is closed right afterwards.</summary>
    internal static void SaveRun()
    {
        Game.SaveProgress().Forget();
        Files.Flush();
    }

    /// <summary>Returns straight to the menu and takes a heart. If it was the last heart, the run ends the next time the map opens.</summary>
    void LeaveToMenu()
    {
        GameSystem.inst.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        if (GameSystem.inst.Result == GameResult.Lose && FindCampaignByScene(Game.CurrentSceneName, out CampaignInfo? campaign, out _) && GetCampaignData(campaign.Id).CurrentRun is { } run)
            RemoveHeart(run);
        GameSystem.inst.GotoMenu().Forget();
    }

    /// <summary>Returns whether the player has run out of hearts without winning the campaign.</summary>
    static bool IsLost(CampaignData data) => !data.Completed && data.CurrentRun!.Get(CurrencyType.Heart) == 0;

    static void RemoveHeart(CampaignRunData run)
    {
        run.ResourcesContainer.Take(new Currency(CurrencyType.Heart, 1));
        SaveRun();
    }

    /// <summary>Equips an outfit the player has just won.</summary>
    static void EquipReward(Reward reward)
    {
        if (reward is RewardProduct { ProductId: var id } && Game.contentManager.SkinInfos.Find(skin => skin.ProductId == id) is { } skin)
            Loadout.TryAddProductToSelect(skin);
    }
}
