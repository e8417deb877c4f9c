using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Data.Saving;

public sealed class DataContainerControllerTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    /// <summary>Players can leave a group such as stunts empty if its minimum is 0.</summary>
    [Theory]
    [InlineData(1, "weapon.Bow Flip")]
    [InlineData(0, "weapon.Bow")]
    public void Saves_are_adapted_to_new_and_removed_content(int minStunts, string equipped)
    {
        var model = new DataContainer_Game
        {
            Inventory = new()
            {
                Currencies = [new(CurrencyType.Gems, 7)],
                ShopGroups = [new() { GroupId = "shopgroup.Weapon", SelectedProductIds = ["weapon.Bow"] }, new() { GroupId = "shopgroup.Stunt" }],
                Lootboxes = [new() { SlotId = -1 }, new() { SlotId = 3 }, new() { SlotId = 4 }],
            },
            Other = new() { ExistingLevelIds = ["Level01"] },
        };

        CreateController(model, minStunts).OnAfterDeserialize();

        Assert.Equal(["Gems 7", "Money 50"], model.Inventory.Currencies.Select(currency => $"{currency.Type} {currency.Amount}"));
        Assert.Equal(equipped, string.Join(' ', model.Inventory.ShopGroups.SelectMany(group => group.SelectedProductIds)));
        Assert.Equal(3, Assert.Single(model.Inventory.Lootboxes).SlotId);
        Assert.Equal(["Level01"], model.Other.ExistingLevelIds);
    }

    [Fact]
    public void Missing_entries_are_created_on_first_use()
    {
        DataContainerController_Game game = CreateController(new());
        game.OnAfterDeserialize();

        Assert.Equal([ShopProductState.Unlocked, ShopProductState.Locked], [game.GetProductData("weapon.None")!.State, game.GetProductData("Flip")!.State]);
        Assert.Null(game.GetProductData("weapon.Bow"));
        Assert.Equal((2, 1), (game.Model.Inventory.Products.Count, game.UnlockedProductsCount));
        Assert.Same(game.GetVehicleData(VehicleType.Bike_0), game.GetVehicleData(VehicleType.Bike_0));
        Assert.Same(game.GetOnlineLevelData("map"), Assert.Single(game.Model.Gameplay.OnlineLevels));
        Assert.Empty(game.GetShopGroupData("shopgroup.Hat").SelectedProducts);
        Assert.Equal(["[DataContainerController_Game] Can't find product info for 'weapon.Bow'!", "[DataContainerController_Game] Can't find shop group info for 'shopgroup.Hat'!"], _lines.Errors);
    }

    [Fact]
    public void Equipment_matches_the_selected_products()
    {
        DataContainerController_Game game = CreateController(new());
        game.OnAfterDeserialize();
        Assert.Equal((WeaponType.None, "Flip", null), (game.GetEquipedWeapon().Type, Assert.Single(game.GetEquipedStunts()).Name, game.GetEquipedGadget()));

        game.GetShopData(ProductType.Stunt)!.Add(["Gone", "Flip"]);
        game.GetShopData(ProductType.Weapon)!.Clear();
        game.GetProductData("weapon.None")!.Variant = ProductVariantType.Golden;

        Assert.Equal(["Flip", "Flip"], game.GetEquipedStunts().Select(stunt => stunt.Name));
        ProductDataModel weapon = game.GetEquipedWeaponStringWithVariant();
        Assert.Equal(("weapon.None", "Golden"), (weapon.Id, weapon.Variant));
        Assert.Null(game.GetShopData(ProductType.Prop));
    }

    [Fact]
    public void Outfit_and_play_mode_changes_are_saved()
    {
        DataContainerController_Game game = CreateController(new());
        game.OnAfterDeserialize();
        int changes = 0;
        game.EquipedSkin.OnChanged += (_, _) => changes++;
        var skin = new SkinData();

        game.EquipedSkin.Value = skin;
        game.EquipedSkin.Value = skin;
        game.SelectedPlayModeId.Value = "Race";

        Assert.Equal(1, changes);
        Assert.Same(skin, game.Model.Player.EquipedSkin);
        Assert.Equal("Race", game.Model.Gameplay.SelectedPlayModeId);

        game.SetModel(new DataContainer_Game());
        game.OnGameReset();
        Assert.Same(game.Model.Player.EquipedSkin, game.EquipedSkin.Value);
    }

    static DataContainerController_Game CreateController(DataContainer_Game model, int minStunts = 1)
    {
        ContentManager content = Saves.Content;
        var flip = new StuntInfoSO { Name = "Flip" };
        content.StuntInfos = [flip];
        content.WeaponInfos[0].IsUnlockedByDefault = true;
        content.AllProductsInfo = [content.WeaponInfos[0], flip];
        (content.ShopGroupInfos[1].DefaultProductIds, content.ShopGroupInfos[1].MinSelectedItems) = (["Flip"], minStunts);
        return new DataContainerController_Game(new() { Id = "Game", Path = [] }, model, new SaveDataControllerContext(content));
    }
}
