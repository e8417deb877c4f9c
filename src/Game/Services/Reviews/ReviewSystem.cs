using Korvo.Stats;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;

namespace Mirevale.Services.Reviews;

/// <summary>Asks the player for a review after something good has happened, but only once.</summary>
public class ReviewSystem : Component
{
    const string StoreNotFoundError = "PlayStoreNotFound";

    EngineLogger log;

    public void Init() => log = new("ReviewSystem");

    /// <summary>Asks the player for a review if the conditions are met. Returns whether the player was asked.</summary>
    /// <param name="showDelay">The delay before asking, in seconds (real time).</param>
    public async Task<bool> SendReviewEvent(ReviewTriggerType type, float showDelay)
    {
        await After.RealSeconds(showDelay);
        log.Info($"Try Send '{type}'");
        Game.Analytics.LogEventFromParameters("Review_Trigger", new StatisticsParam("Review_Trigger_Dim", $"{type}"));
        var config = Game.Config<ReviewRemoteConfig>();
        int playtime = StatManager.Instance.GetBasic(EStat.PlaytimeSeconds).Value;
        if (Game.Data.Other.AskedForReview)
            return Cancel(type, ReviewCancelReason.AlreadyAskedForReview);
        if (config.PlaytimeThreshold > playtime)
            return Cancel(type, ReviewCancelReason.NotEnoughPlaytime, FormattableString.Invariant($"{playtime}/{config.PlaytimeThreshold}"));
        if (!config.ActiveTriggers.Contains(type))
            return Cancel(type, ReviewCancelReason.TriggerIsNotActive);
        bool isAsked = RequestReview();
        Game.Analytics.LogEventFromParameters(isAsked ? "Review_Show" : "Review_Failed", new StatisticsParam("Review_Trigger_Dim", $"{type}"));
        return isAsked;
    }

    /// <summary>Asks the player for a review. Desktops have no store for that, so this only shows a test message to developers.</summary>
    bool RequestReview()
    {
        if (!Game.isEditor || !Game.config.isDevMode)
        {
            log.Info($"Error: {StoreNotFoundError}");
            Game.Analytics.LogEventFromParameters("Review_Error_Request", new StatisticsParam("Review_Error_Dim", StoreNotFoundError));
            return false;
        }
        MessageScreen.OK(MFormat.Localize("Title.FakeReview"), MFormat.Localize("Message.FakeReview"));
        return Game.Data.Other.AskedForReview = true;
    }

    [ConsoleAction(0)]
    public static void TestReview() => Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.Test, showDelay: 1).Forget();

    bool Cancel(ReviewTriggerType type, ReviewCancelReason reason, string message = "")
    {
        log.Info($"Trigger '{type}' cancel, reason: {reason} ({message})");
        return false;
    }
}
