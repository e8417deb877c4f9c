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

public partial class ContentManager
{
    /// <summary>Fills what the save needs while it loads on another thread. Load leaves these lists alone.</summary>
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
        Do("Content_1", LoadProducts);
        Do("Content_2", GatherProducts);
        Do("Content_3", LoadScreensAndEditor);
        Do("Content_4", LoadPlay);
        Do("Content_5", LoadRest);
    }

    static void Do(string section, Action load)
    {
        SectionProfiler.Begin(section);
        load();
        SectionProfiler.End(section);
    }

    void LoadProducts()
    {
        RarityInfos = Assets.All<RarityInfo>("Content/RarityInfos");
        WeaponInfos = Assets.All<WeaponInfo>("Content/WeaponInfos");
        SkinInfos = Assets.All<SkinInfo>("Content/SkinInfos");
        StuntInfos = Assets.All<StuntInfoSO>("Content/StuntInfos");
        GadgetInfos = Assets.All<GadgetInfo>("Content/GadgetInfos");
        VehicleInfos = Assets.All<VehicleInfo>("Content/VehicleInfos");
        PropInfos = Assets.All<PropSO>("Content/PropInfos");
        GameModificationsInfo = Assets.All<GameModificationInfo>("Content/GameModifications");
        LootboxInfos = Assets.All<LootboxInfo>("Content/LootboxInfos");
    }

    void GatherProducts() => AllProductsInfo =
    [
        .. WeaponInfos, .. SkinInfos, .. StuntInfos, .. GadgetInfos, .. VehicleInfos, .. PropInfos, .. GameModificationsInfo, .. LootboxInfos,
        .. WeaponInfos.SelectMany(weapon => weapon.Variants),
    ];

    void LoadScreensAndEditor()
    {
        RewardDrawers = Samples<RewardDrawer>("Prefabs/Store/RewardDrawers");
        MapObjectInfos = Assets.All<SO_MapObjectInfo>("Content/MapEditor/MapObjects");
        MapObjectGroupInfos = Assets.All<SO_MapObjectGroupInfo>("Content/MapEditor/MapObjectGroups");
        WorkshopTabInfos = Assets.All<WorkshopTabInfo>("Configs/UI/WorkshopTabs");
        CreateTabInfos = Assets.All<CreateTabInfo>("Configs/UI/CreateTabs");
        MapBrowserPresetInfos = Assets.All<MapBrowserPresetInfo>("Configs/UI/MapBrowserPresets");
        BodyPartInfos = Assets.All<BodyPartInfo>("Configs/Skin/BodyParts");
        PropertyControllers = Samples<PropertyController>("Prefabs/UI/MapEditor/PropertyControllers");
        FieldViews = Samples<FieldView>("Prefabs/UI/FieldViews");
    }

    void LoadPlay()
    {
        AudioInfos = Assets.All<AudioInfoSO>("Audio/Infos");
        RoleInfos = Assets.All<RoleInfo>("Server/Roles");
        ProfileIconDescriptions = Assets.All<ProfileIconDescription>("Content/ProfileIcons");
        ProfileStatDescriptions = Assets.All<ProfileStatDescription>("Content/ProfileStats");
        StickPoses = Assets.All<SO_StickPose>("StickPoses");
        PlayModeGroupInfos = Assets.All<PlayModeGroupInfo>("Content/PlayModes/_Groups");
        PlayModeInfos = Assets.All<PlayModeInfo>("Content/PlayModes");
        CampaignInfos = Assets.All<CampaignInfo>("Campaigns");
    }

    void LoadRest()
    {
        CloudSaveOptionsInfos = Assets.All<CloudSaveOptionInfo>("Content/CloudSaveOptions");
        AuthProviderInfos = Assets.All<AuthProviderInfo>("Configs/AuthProviders");
        InboxTabInfos = Assets.All<InboxTabInfo>("Configs/UI/InboxTabs");
        LanguageInfos = Assets.All<LanguageInfo>("Content/Languages");
        CameraShakePresets = Assets.All<SO_CameraShakePreset>("Configs/CameraShakePresets");
        foreach (PlayModeGroupInfo group in PlayModeGroupInfos)
            group.LinkContent(this);
        LevelDifficultyInfos = Assets.All<SO_LevelDifficulty>("Levels/_Dfficulties");
        SkinPartControllers = Samples<SkinPartController>("Prefabs/SkinParts");
    }

    /// <summary>One component of each template, to read. Its object's template makes others like it.</summary>
    static List<T> Samples<T>(string folder) where T : Component => [.. Assets.All<Template>(folder).Select(template => template.Sample.Get<T>()).OfType<T>()];
}
