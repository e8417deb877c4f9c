using Mirevale.Data;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Data.Saving;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Content;

public class ContentManagerTests
{
    class SpecialReward : RewardCurrency;

    static ContentManager Load()
    {
        Loop.Begin();
        Game.RemoteConfigs = new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer);
        var content = Assets.Get<ContentManager>("Content/ContentManager")!;
        content.Init();
        content.PreLoad();
        content.Load();
        return content;
    }

    [Fact]
    public void Subfolders_can_contain_other_types()
    {
        ContentManager content = Load();

        Assert.Contains(content.LevelInfos, level => level.Id == "Level01");
        Assert.Equal(["Easy", "Hard", "Normal"], content.LevelDifficultyInfos.Select(difficulty => difficulty.Id));
        Assert.Contains(content.LevelTypeInfos, type => type.Type == LevelType.killer);
    }

    [Fact]
    public void Unknown_content_is_replaced_with_defaults()
    {
        ContentManager content = Load();
        using var log = new EngineLogRecorder();

        Assert.Equal("en", content.GetLanguageInfo("xx")!.LanguageCode);
        Assert.Null(content.GetProductInfo("weapon.Spoon"));
        Assert.Empty(log.Errors);

        Assert.Equal(RoleType.None, content.GetRole(RoleType.Undefined)!.Type);
        Assert.Equal("None", content.GetProfileStatDescription("Sneezes")!.Id);
        Assert.Equal(["[ContentManager] Can't find RoleInfo with id 'Undefined'", "[ContentManager] Can't find ProfileStatDescription for id 'Sneezes'!"], log.Errors);
    }

    [Fact]
    public void Reward_drawers_match_the_exact_type()
    {
        ContentManager content = Load();

        Assert.IsType<RewardDrawerCurrency>(content.GetRewardDrawerTemplate(new RewardCurrency()));
        Assert.Null(content.GetRewardDrawerTemplate(new SpecialReward()));
    }

    [Fact]
    public void Weapon_variants_come_after_all_other_products()
    {
        Loop.Begin();
        using var folder = new ContentFolder
        {
            ["Content/WeaponInfos/Gun"] = """{ "type": "WeaponInfo", "Type": "Gun_0", "Variants": ["Content/Variants/GoldenGun"] }""",
            ["Content/Variants/GoldenGun"] = """{ "type": "ProductVariant", "VariantType": "Golden", "BaseProduct": "Content/WeaponInfos/Gun" }""",
            ["Content/PropInfos/Crate"] = """{ "type": "PropSO", "Type": "WoodenBox" }""",
            ["Content/GameModifications/NoAds"] = """{ "type": "GameModificationInfo", "ModificationType": "NoAds" }""",
        };
        var content = new ContentManager();
        content.Load();

        Assert.Equal(["weapon.Gun_0", "prop.WoodenBox", "modification.NoAds", "weapon.Gun_0.Golden"], content.AllProductsInfo.Select(product => product.ProductId));
    }

    [Fact]
    public void Level_prices_and_rewards_come_from_the_configuration()
    {
        using var folder = new TemporaryDataFolder();
        Game.contentManager = Load();
        Game.DataController = Saves.LoadWithDefaults().GetController<DataContainerController_Game>()!;
        new LevelManager().Init();
        LevelInfo level = Game.contentManager.LevelInfos.Find(level => level.Id == "Level01")!;

        var unpriced = new LevelInfo();
        Assert.Equivalent(new Currency(CurrencyType.Money, 250), unpriced.Price);
        Assert.Equivalent(new Currency(CurrencyType.Money, 0), unpriced.reward);

        Game.RemoteConfigs.Merge("LevelPrices", JObject.Parse("""
            {
              "LevelsPricesByGroup": {
                "parkour": {
                  "Price": { "Currencies": [{ "Type": "Gems", "Amount": 15 }] },
                  "LevelReward": { "RewardsByIncreasingPasses": [{ "Type": "Money", "Amount": 200 }, { "Type": "Money", "Amount": 101 }] }
                }
              },
              "LevelPriceDifficultyModifiers": { "Easy": { "PriceModifier": 0.5, "LevelRewardModifier": 1.5 } }
            }
            """));
        Assert.Equivalent(new Currency(CurrencyType.Gems, 7), level.Price);
        foreach ((int wins, int reward) in new[] { (-1, 300), (0, 300), (7, 151) })   // the earliest releases saved -1
        {
            LevelManager.Inst.GetLevelData("Level01").Wins = wins;
            Assert.Equivalent(new Currency(CurrencyType.Money, reward), level.reward);
        }
    }

    [Fact]
    public void Copied_files_get_new_IDs()
    {
        Loop.Begin();
        using var folder = new ContentFolder
        {
            ["Levels/First"] = """{ "type": "LevelInfo", "internalId": "a" }""",
            ["Levels/Second"] = """{ "type": "LevelInfo", "internalId": "a" }""",
        };

        Assert.Equal("a", Assets.Get<LevelInfo>("Levels/First")!.InternalID);
        Assert.True(Guid.TryParse(Assets.Get<LevelInfo>("Levels/Second")!.InternalID, out _));
    }
}
