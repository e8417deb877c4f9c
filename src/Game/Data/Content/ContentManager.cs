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
public partial class ContentManager : DataAsset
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

    /// <summary>Of every type. The variants of weapons stand at the end.</summary>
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

    public GameModificationInfo? GetGameModification(GameModificationType type) => GameModificationsInfo.Find(info => info.ModificationType == type);

    /// <summary>A drawer of exactly this kind of reward: one for its base class would leave something out.</summary>
    public RewardDrawer? GetRewardDrawerTemplate(Reward reward) => RewardDrawers.Find(drawer => drawer.GetRewardType == reward.GetType());

    public ProductInfo? GetProductInfo(string id) => AllProductsInfo.Find(info => info.ProductId == id);

    /// <summary>The lowest role for one that this version doesn't know.</summary>
    public RoleInfo? GetRole(RoleType role)
    {
        if (RoleInfos.Find(info => info.Type == role) is { } found)
            return found;
        EngineLog.Error($"Can't find RoleInfo with id '{role}'");
        return RoleInfos.FirstOrDefault();
    }

    public ProfileIconDescription? GetProfileIconDescription(string id, ProfileIconType type) =>
        ProfileIconDescriptions.Find(icon => icon.Id == id && icon.Type == type) ?? ProfileIconDescriptions.FirstOrDefault();

    public ProfileStatDescription? GetProfileStatDescription(string id)
    {
        if (ProfileStatDescriptions.Find(stat => stat.Id == id) is { } found)
            return found;
        EngineLog.Error($"Can't find ProfileStatDescription for id '{id}'!");
        return ProfileStatDescriptions.Find(stat => stat.Id == "None");
    }

    /// <summary>English for a language that the game doesn't speak.</summary>
    public LanguageInfo? GetLanguageInfo(string languageCode) => Language(languageCode) ?? Language("en");

    LanguageInfo? Language(string code) => LanguageInfos.Find(info => info.LanguageCode == code);
}
