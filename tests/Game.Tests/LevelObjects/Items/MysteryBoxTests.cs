using Korvo.Ads.Core;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Items;
using Mirevale.Menus.Lootboxes;
using Mirevale.Services.Ads;

namespace Mirevale.Tests.LevelObjects.Items;

public class MysteryBoxTests
{
    static MysteryBoxView? Box => LevelController.instance.MysteryBox;

    [Fact]
    public void An_ad_opens_it_once_and_one_that_is_closed_early_doesn_t()
    {
        using Play play = Enter("Level01");
        play.Hold(Key.E, 0.1);
        Box!.Button.Click();
        Answer(play, AdShowResponseType.Error);
        Assert.Equal((1, true, null), (Ads.Asked, Box.Exists(), LootboxCommands.Screen));

        play.Tap("MysteryBoxView");
        Answer(play, AdShowResponseType.Success);
        Assert.Equal((2, false, true), (Ads.Asked, Box.Exists(), LootboxCommands.Screen != null));
        Assert.Single(Game.Data.Inventory.GivenLootboxes);
    }

    [Fact]
    public void It_is_gone_when_he_starts_but_who_has_watched_the_ad_finds_it_in_the_menu()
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
    [InlineData("Level07", true)]           // a perch
    [InlineData("Tutorial_New", true)]
    [InlineData("Minigame_Pegs", true)]
    public void It_is_offered_only_where_there_are_ads_and_room(string level, bool hasAds)
    {
        using Play play = Enter(level, hasAds);
        Assert.Null(Box);
    }

    [Fact]
    public void It_stands_on_firm_ground()
    {
        LayerSet grounds = Layers.Set("Default", "ground", "grabable");
        var hits = new RayHit[16];
        List<string> floating = [];
        foreach (int number in Enumerable.Range(1, 26))
        {
            using Play play = Play.Start($"Level{number:00}");
            play.Until(static () => Game.gameMode is { IsRunning: true });
            MysteryBoxSpawnpoint place = LevelController.instance.InitializationStage.MysteryBoxSpawnpoint;
            foreach (float side in new[] { -0.4f, 0.4f })
                if (place.CanSpawn && (Physics.RaycastAll(place.Root.Position + new Vector2(side, 0.5f), -Vector2.UnitY, 1, grounds, hits) == 0 || Math.Abs(hits[0].Distance - 0.5f) > 0.1f))
                    floating.Add($"{number} {side}");
        }
        Assert.Empty(floating);
    }

    /// <summary>As it is entered from the menu, where one comes each time.</summary>
    static Play Enter(string level, bool hasAds = true)
    {
        Play play = Ui.Screens.Menu.OpenWithoutAds();
        AdManager.Inst = hasAds ? new Ads() : AdManager.Inst;
        Game.Config<LevelMysteryBoxRemoteConfig>().SpawnChance = 1;
        Game.LoadLevel(level).Forget();
        play.Until(static () => GameSystem.inst.Exists() && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        return play;
    }

    static void Answer(Play play, AdShowResponseType answer)
    {
        Ads.Answer.SetResult(new(answer));
        Ads.Answer = new();
        play.Wait(0.5);
    }

    class Ads : AdManager
    {
        public static TaskCompletionSource<AdShowResponse> Answer = new();

        public static int Asked;

        public override bool HasAds => true;

        public Ads() => (Answer, Asked) = (new(), 0);

        public override Task<AdShowResponse> Show(string adType, string placement)
        {
            Asked++;
            return Answer.Task;
        }
    }
}
