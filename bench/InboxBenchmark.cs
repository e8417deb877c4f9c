using System.Diagnostics;
using Engine;
using Mirevale.Economy.Inbox;
using Mirevale.Menus.Inbox;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures the inbox of a player who hasn't played for a long time.</summary>
class InboxBenchmark : IBenchmark
{
    const int RewardCount = 50, MessageCount = 500;

    public string Budget => "30 ms to open; no frame above 20 ms while 50 rewards are claimed";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        FillInbox("0");
        Measurement.Print("opening the inbox for the first time", 1, OpenInbox);
        Close();
        Measurement.Print("opening it again", 10, OpenInbox, between: Close);
        OpenInbox();
        for (int round = 1; round <= 5; round++)
        {
            FillInbox($"{round}");
            Close();
            OpenInbox();
            play.Wait(0.5);
            play.Tap("Inbox.ClaimAll");
            double longestFrame = 0;
            for (int i = 0; i < 300; i++)
            {
                long start = Stopwatch.GetTimestamp();
                Loop.Frame(1 / 60f);
                longestFrame = Math.Max(longestFrame, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            Console.WriteLine($"longest frame while {RewardCount} rewards are claimed: {longestFrame:0.0} ms");
        }

        void Close()
        {
            Scenes.First<InboxScreen>()!.Hide();
            play.Wait(0.5);
        }
    }

    static void FillInbox(string round)
    {
        InboxManager inbox = InboxManager.Inst;
        inbox.UnclaimedRewards.Clear();
        inbox.ServerMessages.Clear();
        for (int i = 0; i < RewardCount; i++)
            inbox.UnclaimedRewards.Add(new() { Id = $"{round}-{i}", Reward = new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = 100, Guid = $"{round}-{i}" } });
        inbox.ServerMessages.AddRange(Enumerable.Range(0, MessageCount).Select(static i => new ServerMessageDto { MessageId = i, Title = $"Letter {i}" }));
    }

    static void OpenInbox()
    {
        ScreenManager.inst.Create(new InboxScreenData());
        Loop.Frame(1 / 60f);
    }
}
