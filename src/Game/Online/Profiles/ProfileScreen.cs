using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Preview;
using Mirevale.Online.SignIn;
using Mirevale.Ui.Screens.Selection;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Online.Profiles;

/// <summary>A player's public profile, with their figure, name, statistics and maps.</summary>
public partial class ProfileScreen : UIContainer<ProfileScreenData>
{
    static readonly EngineLogger _log = new("ProfileScreen");

    public MButton CloseButton;
    public ProfileNameController ProfileNameController;
    public ProfileIconController ProfileIconController;
    public MButton CopyIdButton;
    public Image RegionImage;   // the flag for the player's language
    public MButton EditIconButton;
    public SceneObject StatControllersContainer;
    public MapGalleryView MapGallery;

    readonly ProfileModel _updateProfileRequest = new();   // changes made on this screen
    PlayerObserver? _observer;

    PlayerModel Player => Data.PlayerProperty.Current!;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        CopyIdButton.OnClickEvent += () => AccountScreen.CopyId(Player);
        EditIconButton.OnClickEvent += OpenIconOptions;
        EditIconButton.Object.Active = Data.IsLocal;
        ProfileNameController.Init(Data.PlayerProperty);
        ProfileIconController.Init(Data.PlayerProperty);
        CreateStats();
        MapGallery.Draw(Data.Maps);
        _stickPreview = StickPreviewManager.Inst.GetPersistent("profile");
        _observer = new(Data.PlayerProperty, Draw);
    }

    public override void OnShow() { }

    public override void OnHide()
    {
        if (!_updateProfileRequest.HasData)
            return;
        Network.ApiClient!.RegisterProfileChanges(_updateProfileRequest);
        Game.SaveProgress().Forget();
    }

    public override void OnDispose()
    {
        if (_observer == null)
            return;   // the screen was never opened, so there's nothing to clean up
        _observer.Dispose();
        ClearFigure();
    }

    void Draw(PlayerModel player)
    {
        DrawFigure(player.Profile ?? new());
        RegionImage.Sprite = Game.contentManager.LanguageInfos.Find(language => language.LanguageCode == player.Lang)?.Icon;
        RegionImage.Enabled = RegionImage.Sprite != null;
    }

    /// <summary>Adds a row for each statistic. In the player's own profile, the latest values from this computer replace those on the server.</summary>
    void CreateStats()
    {
        List<PlayerStatModel> stats = [.. Player.Progress?.Stats ?? []];
        if (Data.IsLocal)
            stats.AddRange(Network.ApiClient!.CollectLocalPlayerStats());
        stats.Add(new(PlayerStats.CreatedAt, (long)(Player.CreatedAt - GameCommon.BaselineDate).TotalHours));
        foreach (ProfileStatDescription description in Game.contentManager.ProfileStatDescriptions.Where(static stat => !stat.Hidden).OrderBy(static stat => stat.Order))
        {
            ProfileStatController row = ProfileStatController.Build();
            StatControllersContainer.Add(row.Object);
            row.Init(stats.FindLast(stat => stat.Id == description.Id) ?? new(description.Id, 0));
        }
    }

    void OpenIconOptions() => OptionsPopupManager.inst.Draw(EditIconButton.Object.Position,
    [
        CreateIconOption("Profile.Configure.Icon", "UI/ProfileIcon_Default", ProfileIconType.Icon),
        CreateIconOption("Profile.Configure.Background", "UI/Profile_Background_Icon_0", ProfileIconType.Background),
    ]);

    PopupOption CreateIconOption(string key, string iconPath, ProfileIconType type) => new()
    {
        Text = MFormat.Localize(key),
        Icon = MAssets.GetSprite(iconPath),
        ButtonColor = MAssets.GetColor("PopupOptionButton.Default"),
        OnClick = () => ChooseIcon(type),
    };

    void ChooseIcon(ProfileIconType type)
    {
        string? current = type == ProfileIconType.Icon ? Player.Profile?.Icon : Player.Profile?.BgIcon;
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize($"Title.ChooseProfile.{type}"),
            Options = [.. Game.contentManager.ProfileIconDescriptions.Where(icon => icon.Type == type)],
            DefaultOptions = [Game.contentManager.GetProfileIconDescription(current, type)!],
            OnConfirmEvent = chosen => Apply((ProfileIconDescription)chosen[0]),
        });
    }

    void Apply(ProfileIconDescription icon)
    {
        foreach (ProfileModel profile in new[] { _updateProfileRequest, Player.Profile ??= new() })
            if (icon.Type == ProfileIconType.Icon)
                profile.SetIcon(icon.Id);
            else
                profile.SetBgIcon(icon.Id);
    }

    [GeneratedTextKeys("Title.ChooseProfile.")]
    static IEnumerable<string> IconTypeNames => Enum.GetNames<ProfileIconType>();
}
