using Mirevale.Core.Profiling;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.Products;
using Mirevale.Economy.Rewards;
using Mirevale.Economy.Store;
using Mirevale.Editor.Hub;
using Mirevale.Editor.Properties;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.PlayModes;
using Mirevale.LevelObjects.Props;
using Mirevale.Maps.Objects;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Profiles;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Accounts;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Built.Parts;
using Mirevale.Stick.Skins;
using Mirevale.Workshop;

namespace Mirevale.Data.Content;

/// <summary>Provides everything defined in data files, with one list per type.</summary>
public class ContentManager : DataAsset, IValidatable
{
    public static ContentManager Inst;

    readonly EngineLogger _log = new("ContentManager");

    public ResourcesContent<WeaponInfo> WeaponInfos = new("Content/WeaponInfos");
    public ResourcesContent<SkinInfo> SkinInfos = new("Content/SkinInfos");
    public ResourcesContent<StuntInfoSO> StuntInfos = new("Content/StuntInfos");
    public ResourcesContent<GadgetInfo> GadgetInfos = new("Content/GadgetInfos");
    public ResourcesContent<PropSO> PropInfos = new("Content/PropInfos");
    public ResourcesContent<GameModificationInfo> GameModificationsInfo = new("Content/GameModifications");
    public ResourcesContent<LootboxInfo> LootboxInfos = new("Content/LootboxInfos");
    public ResourcesContent<VehicleInfo> VehicleInfos = new("Content/VehicleInfos");
    public ResourcesContent<ShopGroupInfo> ShopGroupInfos = new("Content/ShopGroupInfos");
    public List<ProductInfo> AllProductsInfo = [];   // products of all types; weapon variants come last

    public ResourcesContent<RewardDrawer> RewardDrawers = new("Prefabs/Store/RewardDrawers");
    public ResourcesContent<RarityInfo> RarityInfos = new("Content/RarityInfos");
    public ResourcesContent<RoleInfo> RoleInfos = new("Server/Roles");
    public ResourcesContent<SO_MapObjectInfo> MapObjectInfos = new("Content/MapEditor/MapObjects");
    public ResourcesContent<SO_MapObjectGroupInfo> MapObjectGroupInfos = new("Content/MapEditor/MapObjectGroups");
    public ResourcesContent<WorkshopTabInfo> WorkshopTabInfos = new("Configs/UI/WorkshopTabs");
    public ResourcesContent<CreateTabInfo> CreateTabInfos = new("Configs/UI/CreateTabs");
    public ResourcesContent<MapBrowserPresetInfo> MapBrowserPresetInfos = new("Configs/UI/MapBrowserPresets");
    public ResourcesContent<BodyPartInfo> BodyPartInfos = new("Configs/Skin/BodyParts");
    public ResourcesContent<PropertyController> PropertyControllers = new("Prefabs/UI/MapEditor/PropertyControllers");
    public ResourcesContent<AudioInfoSO> AudioInfos = new("Audio/Infos");
    public ResourcesContent<ProfileIconDescription> ProfileIconDescriptions = new("Content/ProfileIcons");
    public ResourcesContent<ProfileStatDescription> ProfileStatDescriptions = new("Content/ProfileStats");
    public ResourcesContent<SO_StickPose> StickPoses = new("StickPoses");
    public ResourcesContent<PlayModeInfo> PlayModeInfos = new("Content/PlayModes");
    public ResourcesContent<PlayModeGroupInfo> PlayModeGroupInfos = new("Content/PlayModes/_Groups");
    public ResourcesContent<CurrencyInfo> CurrencyInfos = new(CurrencyInfo.Folder);
    public ResourcesContent<CloudSaveOptionInfo> CloudSaveOptionsInfos = new("Content/CloudSaveOptions");
    public ResourcesContent<AuthProviderInfo> AuthProviderInfos = new("Configs/AuthProviders");
    public ResourcesContent<InboxTabInfo> InboxTabInfos = new("Configs/UI/InboxTabs");
    public ResourcesContent<LanguageInfo> LanguageInfos = new("Content/Languages");
    public ResourcesContent<CampaignInfo> CampaignInfos = new("Campaigns");
    public ResourcesContent<LevelInfo> LevelInfos = new("Levels");
    public ResourcesContent<SO_LevelType> LevelTypeInfos = new("Levels/_levelTypeInfos");
    public ResourcesContent<SO_LevelDifficulty> LevelDifficultyInfos = new("Levels/_Dfficulties");
    public ResourcesContent<SO_CameraShakePreset> CameraShakePresets = new("Configs/CameraShakePresets");
    public ResourcesContent<SkinPartController> SkinPartControllers = new("Prefabs/SkinParts");

    public LootboxSystemInfo LootboxSystemInfo { get; set; }

    public void Init() => Inst = this;

    /// <summary>Loads the content needed to read the save. The save is read on another thread while <see cref="Load"/> runs, so that method must not change the lists loaded here.</summary>
    public void PreLoad()
    {
        LevelTypeInfos.Load();
        LoadProfiler.Mark("Content pre 1");
        LevelInfos.Load();
        LoadProfiler.Mark("Content pre 2");
        ShopGroupInfos.Load();
        LoadProfiler.Mark("Content pre 3");
        LootboxSystemInfo = Assets.Get<LootboxSystemInfo>("Configs/LootboxSystem")!;
        LoadProfiler.Mark("Content pre 4");
        CurrencyInfos.Load();
        LoadProfiler.Mark("Content pre 5");
    }

    /// <summary>Loads everything <see cref="PreLoad"/> hasn't loaded.</summary>
    public void Load()
    {
        RunSection("Content_1", RarityInfos.Load, WeaponInfos.Load, SkinInfos.Load, StuntInfos.Load, GadgetInfos.Load,
            VehicleInfos.Load, PropInfos.Load, GameModificationsInfo.Load, LootboxInfos.Load);
        RunSection("Content_2", GatherProducts);
        RunSection("Content_3", RewardDrawers.Load, MapObjectInfos.Load, MapObjectGroupInfos.Load, WorkshopTabInfos.Load, CreateTabInfos.Load,
            MapBrowserPresetInfos.Load, BodyPartInfos.Load, PropertyControllers.Load);
        RunSection("Content_4", AudioInfos.Load, RoleInfos.Load, ProfileIconDescriptions.Load, ProfileStatDescriptions.Load,
            StickPoses.Load, PlayModeGroupInfos.Load, PlayModeInfos.Load, CampaignInfos.Load);
        RunSection("Content_5", CloudSaveOptionsInfos.Load, AuthProviderInfos.Load, InboxTabInfos.Load, LanguageInfos.Load,
            CameraShakePresets.Load, LinkPlayModes, LevelDifficultyInfos.Load, SkinPartControllers.Load);
    }

    public GameModificationInfo? GetGameModification(GameModificationType type) => GameModificationsInfo.Find(info => info.ModificationType == type);

    /// <summary>Returns the template for exactly this type of reward. Ignores templates for its base classes, which might not show everything.</summary>
    public RewardDrawer? GetRewardDrawerTemplate(Reward reward) => RewardDrawers.Find(drawer => drawer.GetRewardType == reward.GetType());

    public ProductInfo? GetProductInfo(string id) => AllProductsInfo.Find(info => info.ProductId == id);

    /// <summary>Returns the info for a role. Falls back to the lowest role if this version of the game doesn't know the given role.</summary>
    public RoleInfo? GetRole(RoleType role)
    {
        if (RoleInfos.Find(info => info.Type == role) is { } found)
            return found;
        _log.Error($"Can't find RoleInfo with id '{role}'");
        return RoleInfos.FirstOrDefault();
    }

    /// <summary>Returns a profile icon. Falls back to the default icon if this version of the game doesn't know the ID.</summary>
    public ProfileIconDescription? GetProfileIconDescription(string? id, ProfileIconType type)
    {
        List<ProfileIconDescription> knownIcons = ProfileIconDescriptions.FindAll(icon => icon.Type == type);
        return knownIcons.Find(icon => icon.Id == id) ?? knownIcons.Find(static icon => icon.Id == ProfileIconDescription.DefaultId);
    }

    public ProfileStatDescription? GetProfileStatDescription(string id)
    {
        if (ProfileStatDescriptions.Find(stat => stat.Id == id) is { } found)
            return found;
        _log.Error($"Can't find ProfileStatDescription for id '{id}'!");
        return ProfileStatDescriptions.Find(stat => stat.Id == "None");
    }

    /// <summary>Returns a language, or English if it isn't supported.</summary>
    public LanguageInfo? GetLanguageInfo(string languageCode) => FindLanguage(languageCode) ?? FindLanguage("en");

    public CurrencyInfo? GetCurrencyInfo(CurrencyType type) => CurrencyInfos.Find(info => info.Type == type);

    IEnumerable<string> IValidatable.Validate() => [.. ProductValidator.Validate(), .. GoalValidator.Validate(), .. SocialLinkValidator.Validate()];

    LanguageInfo? FindLanguage(string code) => LanguageInfos.Find(info => info.LanguageCode == code);

    void GatherProducts() => AllProductsInfo =
    [
        .. WeaponInfos, .. SkinInfos, .. StuntInfos, .. GadgetInfos, .. VehicleInfos, .. PropInfos, .. GameModificationsInfo, .. LootboxInfos,
        .. WeaponInfos.SelectMany(weapon => weapon.Variants),
    ];

    void LinkPlayModes() => PlayModeGroupInfos.ForEach(group => group.LinkContent(this));

    static void RunSection(string name, params Action[] steps)
    {
        SectionProfiler.Begin(name);
        foreach (Action step in steps)
            step();
        SectionProfiler.End(name);
    }
}
