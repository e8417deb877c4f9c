using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Skins;

namespace Mirevale.Data.Saving;

/// <summary>Provides access to the player's progress and creates missing entries.</summary>
public class DataContainerController_Game : DataContainerController<DataContainer_Game>
{
    readonly EngineLogger _log = new("DataContainerController_Game");
    readonly List<ShopGroupController> _shopGroupControllers = [];
    readonly SavedIndex<ProductData> _products = new(static product => product.ProductId);
    float _gameStartActivePlaytime;
    double _accumulatedActivePlaytime;

    public readonly MReactiveProperty<SkinData> EquipedSkin = new(new());   // set this, not the field in PlayerData
    public readonly MReactiveProperty<string> SelectedPlayModeId = new("");   // set this, not the field in GameplayData
    public readonly Signal<Action> OnLootboxesChanged = new();   // raise this after changing any lootbox slots
    public readonly Signal<Action> OnReadyGoalsChanged = new();   // raised when the number of claimable goal rewards changes
    public readonly Signal<Action> OnCheatsChanged = new();

    public DataContainerController_Game(SaveDataContainerDescription description, DataContainer_Game model, SaveDataControllerContext context)
        : base(description, model, context)
    {
        EquipedSkin.OnChanged += (_, skin) => Model.Player.EquipedSkin = skin;
        SelectedPlayModeId.OnChanged += (_, id) => Model.Gameplay.SelectedPlayModeId = id;
    }

    public int UnlockedProductsCount => Model.Inventory.Products.Count(product => product.State == ShopProductState.Unlocked);

    public ShopGroupController GetShopGroupData(string id) =>
        _shopGroupControllers.Find(group => group.GroupId == id) ?? AddShopGroup(new ShopGroup { GroupId = id });

    public ShopGroupController? GetShopData(ProductType type) =>
        Context.Content.ShopGroupInfos.Find(info => info.Type == type) is { } info ? GetShopGroupData(info.GroupId) : null;

    /// <summary>Returns the player's data for a product, or null if there is no such product.</summary>
    public ProductData? GetProductData(string id) => _products.Find(Model.Inventory.Products, id) ?? AddProductData(id);

    /// <summary>Unlocks all products whose requirements are now met.</summary>
    public void TryUnlockProductsWithRequirements()
    {
        _log.Info("TryUnlockProductsWithRequirements");
        foreach (ProductInfo info in Context.Content.AllProductsInfo)
            if (info.UnlockRequirement is { } requirement && GetProductData(info.ProductId) is { State: ShopProductState.Locked } product && requirement.Check().Success)
                EconomyManager.Inst.UnlockProduct(product);
    }

    public VehicleData GetVehicleData(VehicleType type)
    {
        List<VehicleData> vehicles = Model.Inventory.VehiclePrefs;
        return vehicles.Find(vehicle => vehicle.Type == type) ?? Add(vehicles, new VehicleData { Type = type });
    }

    public OnlineLevelData GetOnlineLevelData(string fileId)
    {
        List<OnlineLevelData> levels = Model.Gameplay.OnlineLevels;
        return levels.Find(level => level.FileId == fileId) ?? Add(levels, new OnlineLevelData { FileId = fileId });
    }

    /// <summary>Returns the equipped weapon, or bare hands if there is none.</summary>
    public WeaponInfo GetEquipedWeapon() =>
        Context.Content.WeaponInfos.Find(IsSelected(ProductType.Weapon)) ?? Context.Content.WeaponInfos.First(weapon => weapon.Type == WeaponType.None);

    public ProductVariantType GetEquipedVariant(string productId) => GetProductData(productId)?.Variant ?? ProductVariantType.None;

    public ProductDataModel GetEquipedWeaponStringWithVariant()
    {
        string id = GetEquipedWeapon().ProductId;
        return new ProductDataModel { Id = id, Variant = $"{GetEquipedVariant(id)}" };
    }

    public SkinData GetEquipedSkin() => EquipedSkin.Value;

    /// <summary>Whether everything the player is wearing is available from the start.</summary>
    public bool IsWearingDefaultSkin => EquipedSkin.Value.Parts.TrueForAll(part => Context.Content.SkinInfos.Find(skin => skin.Type == part.Skin) is { IsUnlockedByDefault: true });

    public void EquipSkin(SkinInfo skin) => (Model.Player.SelectedCustomSkinId, EquipedSkin.Value) = ("", skin.GetSkinData());

    public GadgetInfo? GetEquipedGadget() => Context.Content.GadgetInfos.Find(IsSelected(ProductType.Gadget));

    /// <summary>Returns the equipped vehicle. Falls back to the first one the player owns, or to the motorcycle.</summary>
    public VehicleInfo GetEquipedVehicle()
    {
        List<VehicleInfo> vehicles = [.. Context.Content.VehicleInfos.Where(static vehicle => vehicle.Type is not (VehicleType.None or VehicleType.Any))];
        return vehicles.Find(IsSelected(ProductType.Vehicle))
            ?? vehicles.Find(vehicle => GetProductData(vehicle.ProductId) is { State: ShopProductState.Unlocked })
            ?? vehicles.First(static vehicle => vehicle.Type == VehicleType.Motorcycle_0);
    }

    /// <summary>Returns the equipped stunts in the order they were selected.</summary>
    public List<StuntInfoSO> GetEquipedStunts() =>
        [.. GetSelectedIds(ProductType.Stunt).Select(id => Context.Content.StuntInfos.Find(stunt => stunt.ProductId == id)).OfType<StuntInfoSO>()];

    public CheatsData GetCheats() => Model.Inventory.Cheats;

    public void SetCheats(CheatsData cheats)
    {
        Model.Inventory.Cheats = cheats;
        OnCheatsChanged.Handlers?.Invoke();
    }

    public void EnableCheats(bool enable)
    {
        Model.Inventory.Cheats.Enabled = enable;
        OnCheatsChanged.Handlers?.Invoke();
    }

    public void OnGameReset()
    {
        ApplyModel();
        OnLootboxesChanged.Handlers?.Invoke();
    }

    /// <summary>Replaces the player's progress and continues counting playtime from the new save's value.</summary>
    public override void SetModel(DataContainer model)
    {
        base.SetModel(model);
        RestartPlaytime();
    }

    public override void OnAfterDeserialize()
    {
        base.OnAfterDeserialize();
        RestartPlaytime();
        ApplyModel();
        Model.Stats.FirstSessionDate ??= Clock.UtcNow;
        AddMissingCurrencies();
        Model.Inventory.Currencies.ForEach(static currency => currency.Amount = Math.Max(0, currency.Amount));   // a server may have added a debt to the save
        if (Model.Other.ExistingLevelIds.Count == 0)
            Model.Other.ExistingLevelIds = [.. Context.Content.LevelInfos.Select(level => level.Id)];
        CreateShopGroupControllers();
        Model.Inventory.Lootboxes.RemoveAll(lootbox => lootbox.SlotId < 0 || lootbox.SlotId >= Context.Content.LootboxSystemInfo.SlotCount);
    }

    public override void OnBeforeSerialize()
    {
        base.OnBeforeSerialize();
        Model.Meta.GameVersion = Game.Version;
        Model.Meta.LastSaveTime = Clock.UtcNow;
        Model.Stats.ActivePlaytimeSeconds = (float)(_gameStartActivePlaytime + _accumulatedActivePlaytime);
    }

    public override void Tick() => _accumulatedActivePlaytime += Clock.RealDelta;

    void RestartPlaytime() => (_gameStartActivePlaytime, _accumulatedActivePlaytime) = (Model.Stats.ActivePlaytimeSeconds, 0);

    void ApplyModel()
    {
        Model.Player.EquipedSkin.RemoveUnknownParts();
        EquipedSkin.Value = Model.Player.EquipedSkin;
        SelectedPlayModeId.Value = Model.Gameplay.SelectedPlayModeId ?? "";
    }

    void AddMissingCurrencies()
    {
        List<Currency> currencies = Model.Inventory.Currencies;
        foreach (CurrencyInfo info in Context.Content.CurrencyInfos)
            if (!currencies.Exists(currency => currency.Type == info.Type))
                currencies.Add(new Currency(info.Type, info.DefaultAmount));
    }

    void CreateShopGroupControllers()
    {
        List<ShopGroup> groups = Model.Inventory.ShopGroups;
        _shopGroupControllers.Clear();
        foreach (ShopGroupInfo info in Context.Content.ShopGroupInfos)
            AddShopGroup(groups.Find(group => group.GroupId == info.GroupId) ?? Add(groups, new ShopGroup { GroupId = info.GroupId, SelectedProductIds = [.. info.DefaultProductIds] }));
    }

    ShopGroupController AddShopGroup(ShopGroup group)
    {
        var controller = new ShopGroupController(group);
        FillShopGroupWithDefaultProductsIfEmpty(controller);
        return Add(_shopGroupControllers, controller);
    }

    void FillShopGroupWithDefaultProductsIfEmpty(ShopGroupController group)
    {
        if (Context.Content.ShopGroupInfos.Find(info => info.GroupId == group.GroupId) is not { } info)
            _log.Error($"Can't find shop group info for '{group.GroupId}'!");
        else if (group.SelectedProducts.Count == 0 && info.MinSelectedItems > 0)   // other groups can be left empty
            group.Add(info.DefaultProductIds);
    }

    ProductData? AddProductData(string id)
    {
        if (Context.Content.GetProductInfo(id) is not { } info)
        {
            _log.Error($"Can't find product info for '{id}'!");
            return null;
        }
        ShopProductState state = info.IsUnlockedByDefault ? ShopProductState.Unlocked : ShopProductState.Locked;
        return Add(Model.Inventory.Products, new ProductData { ProductId = id, State = state });
    }

    Predicate<ProductInfo> IsSelected(ProductType type)
    {
        IReadOnlyList<string> selectedIds = GetSelectedIds(type);
        return product => selectedIds.Contains(product.ProductId);
    }

    IReadOnlyList<string> GetSelectedIds(ProductType type) => GetShopData(type)?.SelectedProducts ?? [];

    static T Add<T>(List<T> list, T item)
    {
        list.Add(item);
        return item;
    }
}
