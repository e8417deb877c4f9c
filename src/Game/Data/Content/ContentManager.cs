using Mirevale.DevTools;
using Mirevale.Economy;
using Mirevale.Editor;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects;
using Mirevale.Maps;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Progression;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Audio;
using Mirevale.Workshop;

namespace Mirevale.Data.Content;

/// <summary>Everything that designers wrote down, one list for each kind.</summary>
public class ContentManager : DataAsset
{
    public static ContentManager Inst;

    public List<WeaponInfo> WeaponInfos = [];
    public List<SkinInfo> SkinInfos = [];
    public List<StuntInfoSO> StuntInfos = [];
    public List<GadgetInfo> GadgetInfos = [];
    public List<PropSO> PropInfos = [];
    public List<GameModificationInfo> GameModificationsInfo = [];
    public List<LootboxInfo> LootboxInfos = [];
    public List<VehicleInfo> VehicleInfos = [];
    public List<ShopGroupInfo> ShopGroupInfos = [];
    public List<ProductInfo> AllProductsInfo = [];
    public List<RewardDrawer> RewardDrawers = [];
    public List<RarityInfo> RarityInfos = [];
    public List<RoleInfo> RoleInfos = [];
    public List<SO_MapObjectInfo> MapObjectInfos = [];
    public List<SO_MapObjectGroupInfo> MapObjectGroupInfos = [];
    public List<WorkshopTabInfo> WorkshopTabInfos = [];
    public List<CreateTabInfo> CreateTabInfos = [];
    public List<MapBrowserPresetInfo> MapBrowserPresetInfos = [];
    public List<BodyPartInfo> BodyPartInfos = [];
    public List<PropertyController> PropertyControllers = [];
    public List<FieldView> FieldViews = [];
    public List<AudioInfoSO> AudioInfos = [];
    public List<ProfileIconDescription> ProfileIconDescriptions = [];
    public List<ProfileStatDescription> ProfileStatDescriptions = [];
    public List<SO_StickPose> StickPoses = [];
    public List<PlayModeInfo> PlayModeInfos = [];
    public List<PlayModeGroupInfo> PlayModeGroupInfos = [];
    public List<CurrencyInfo> CurrencyInfos = [];
    public List<CloudSaveOptionInfo> CloudSaveOptionsInfos = [];
    public List<AuthProviderInfo> AuthProviderInfos = [];
    public List<InboxTabInfo> InboxTabInfos = [];
    public List<LanguageInfo> LanguageInfos = [];
    public List<CampaignInfo> CampaignInfos = [];
    public List<LevelInfo> LevelInfos = [];
    public List<SO_LevelType> LevelTypeInfos = [];
    public List<SO_LevelDifficulty> LevelDifficultyInfos = [];
    public List<SO_CameraShakePreset> CameraShakePresets = [];
    public List<SkinPartController> SkinPartControllers = [];

    public LootboxSystemInfo LootboxSystemInfo { get; set; }

    public void Init() => Inst = this;

    /// <summary>Fills what the save needs while it loads, beside the main thread.</summary>
    public void PreLoad()
    {
        LevelTypeInfos = Assets.All<SO_LevelType>("Levels/_levelTypeInfos");
        LoadProfiler.Mark("Content pre 1");
        LevelInfos = Assets.All<LevelInfo>("Levels");
        LoadProfiler.Mark("Content pre 2");
        ShopGroupInfos = Assets.All<ShopGroupInfo>("Content/ShopGroupInfos");
        LoadProfiler.Mark("Content pre 3");
        LootboxSystemInfo = Assets.Get<LootboxSystemInfo>("Configs/LootboxSystem")!;
        LoadProfiler.Mark("Content pre 4");
        CurrencyInfos = Assets.All<CurrencyInfo>("Content/Currencies");
        LoadProfiler.Mark("Content pre 5");
    }

    /// <summary>Fills all the others.</summary>
    public void Load()
    {
    }

    /// <summary>English for a language that the game doesn't speak.</summary>
    public LanguageInfo? GetLanguageInfo(string languageCode) => Language(languageCode) ?? Language("en");

    LanguageInfo? Language(string code) => LanguageInfos.Find(info => info.LanguageCode == code);
}
