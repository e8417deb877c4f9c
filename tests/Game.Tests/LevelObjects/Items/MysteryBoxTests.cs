using Korvo.Ads.Core;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Items;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Tests.LevelObjects.Items;

public class MysteryBoxTests
{
    static MysteryBoxView? Box => LevelController.instance.MysteryBox;

    [Fact]
    public void Only_an_ad_watched_to_the_end_opens_a_mystery_box()
    {
        using Play play = Enter("Level01");
        play.Hold(Key.E, 0.1);
        Box!.Button.Click();
        Answer(play, AdShowResponseType.Error);
        Assert.Equal((1, true, null), (FakeAds.RequestCount, Box.Exists(), LootboxCommands.Screen));

        play.Tap("MysteryBoxView");
        Answer(play, AdShowResponseType.Success);
        Assert.Equal((2, false, true), (FakeAds.RequestCount, Box.Exists(), LootboxCommands.Screen != null));
        Assert.Single(Game.Data.Inventory.GivenLootboxes);
    }

    [Fact]
    public void A_mystery_box_disappears_at_the_start_but_players_who_watched_the_ad_keep_the_lootbox()
    {
        using Play play = Enter("Level01");
        play.Hold(Key.E, 0.1);
        GameSystem.inst.StartGameplay();
        Answer(play, AdShowResponseType.Success);
        Assert.Equal((false, null), (Box.Exists(), LootboxCommands.Screen));
        Assert.Single(Game.Data.Inventory.GivenLootboxes);
    }

    [Theory]
    [InlineData("Level01", false)]
    [InlineData("Level07", true)]   // the player starts on a perch
    [InlineData("Tutorial_New", true)]
    [InlineData("Minigame_Pegs", true)]
    public void Mystery_boxes_only_appear_where_there_are_ads_and_enough_space(string level, bool hasAds)
    {
        using Play play = Enter(level, hasAds);
        Assert.Null(Box);
    }

    [Fact]
    public void Mystery_boxes_always_stand_on_solid_ground()
    {
        LayerSet groundLayers = Layers.CreateSet("Default", "ground", "grabable");
        var hits = new RayHit[16];
        List<string> floatingBoxes = [];
        foreach (string level in PlaythroughTests.GetLevels().Where(LevelInfo.IsNumbered))
        {
            using Play play = Play.Start(level);
            play.Until(static () => Game.gameMode is { IsRunning: true });
            MysteryBoxSpawnpoint spawnPoint = LevelController.instance.InitializationStage.MysteryBoxSpawnpoint;
            foreach (float side in new[] { -0.4f, 0.4f })
                if (spawnPoint.CanSpawn && (Physics.RaycastAll(spawnPoint.Root.Position + new Vector2(side, 0.5f), -Vector2.UnitY, 1, groundLayers, hits) == 0 || Math.Abs(hits[0].Distance - 0.5f) > 0.1f))
                    floatingBoxes.Add($"{level} {side}");
        }
        Assert.Empty(floatingBoxes);
    }

    /// <summary>Opens a level from the menu, with a mystery box wherever one can appear.</summary>
    static Play Enter(string level, bool hasAds = true)
    {
        Play play = Ui.Screens.Menu.OpenWithoutAds();
        AdManager.Inst = hasAds ? new FakeAds() : AdManager.Inst;
        Game.Config<LevelMysteryBoxRemoteConfig>().SpawnChance = 1;
        Game.LoadLevel(level).Forget();
        play.Until(static () => GameSystem.inst.Exists() && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        return play;
    }

    static void Answer(Play play, AdShowResponseType answer)
    {
        FakeAds.Answer.SetResult(new(answer));
        FakeAds.Answer = new();
        play.Wait(0.5);
    }

    class FakeAds : AdManager
    {
        public static TaskCompletionSource<AdShowResponse> Answer = new();

        public static int RequestCount;

        public override bool HasAds => true;

        public FakeAds() => (Answer, RequestCount) = (new(), 0);

        public override Task<AdShowResponse> Show(string adType, string placement)
        {
            RequestCount++;
            return Answer.Task;
        }
    }
}
