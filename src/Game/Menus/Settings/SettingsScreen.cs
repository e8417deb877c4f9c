using Korvo.Audio;
using Mirevale.Data.Records;
using Mirevale.Menus.Main;
using Mirevale.Services.Analytics;
using Mirevale.Services.Pacing;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Menus.Settings;

/// <summary>What the player can set on this device, and his account. Every change counts at once.</summary>
public class SettingsScreen : UIContainer<SettingsScreenData>
{
    /// <summary>Lower than usual, or they would not all fit.</summary>
    const float RowHeight = 52;

    internal const float ButtonHeight = 52;

    const float PageHeight = 7 * RowHeight + 6 * 12;

    public MButton CloseButton;
    public NamedTabs Tabs;

    /// <summary>One for each tab.</summary>
    public List<SceneObject> Pages;

    public AccountSettings Account;
    public Toggle MusicToggle;
    public Slider VolumeSlider;
    public MButton LanguageButton;
    public Toggle BloodToggle;
    public Toggle CameraShakeToggle;
    public Toggle PostProcessToggle;
    public Toggle StiffnessToggle;
    public Label GameVersionText;
    public Label LastCloudSaveText;

    /// <summary>A full screen has no cross.</summary>
    public MButton QuitButton;

    static SettingsData Saved => Game.Data.Settings;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        Tabs.Init();
        Tabs.CreateTabs([("SettingsScreen.Game", ""), ("SettingsScreen.Account", "")]);
        Tabs.OnSelectedChanged += (index, _) => Pages.ForEach(page => page.Active = page == Pages[index]);
        Account.Init(Hide);
        QuitButton.OnClickEvent += static () => App.Quit();
        LanguageButton.OnClickEvent += ChooseLanguage;
        VolumeSlider.Changed += SetVolume;
        MusicToggle.Changed = EnableMusic;
        BloodToggle.Changed = static on => Saved.EnableBlood = on;
        CameraShakeToggle.Changed = static on => Saved.EnableCameraShake = on;
        PostProcessToggle.Changed = static on => Saved.EnablePostProcess = on;
        StiffnessToggle.Changed = EnableStiffness;
    }

    public override void OnShow()
    {
        Tabs.Select(Data.IsAccount ? 1 : 0, forceNotify: true);
        Draw();
    }

    public override void OnTick()
    {
        LastCloudSaveText.Object.Active = Game.Data.Meta.LastCloudSaveTime != null;
        LastCloudSaveText.Text = Game.Data.Meta.LastCloudSaveTime is { } time ? MFormat.Localize("LastCloudSaveTime", MFormat.FormatCommentDate(time)) : "";
    }

    public override void OnHide() => Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();

    void Draw()
    {
        MusicToggle.SetQuietly(Saved.EnableMusic);
        VolumeSlider.SetQuietly(Saved.Volume);
        BloodToggle.SetQuietly(Saved.EnableBlood);
        CameraShakeToggle.SetQuietly(Saved.EnableCameraShake);
        PostProcessToggle.SetQuietly(Saved.EnablePostProcess);
        StiffnessToggle.SetQuietly(Saved.EnableStiffnessController);
        LanguageInfo language = Game.contentManager.GetLanguageInfo(Game.Language)!;
        LanguageButton.SetText(MFormat.LanguageName(language.LanguageCode), Color.White);
        LanguageButton.SetIcon(language.Icon);
        GameVersionText.Text = MFormat.Localize("game_version", Game.GameConfigId == "prod" ? Game.Version : $"{Game.Version}_{Game.GameConfigId}");
    }

    void ChooseLanguage() => ScreenUtils.ChooseLanguageScreen([Game.contentManager.GetLanguageInfo(Game.Language)!], 1, language => Speak(language!));

    void Speak(LanguageInfo language)
    {
        Game.Localization.SetLanguage(Saved.Language = language.LanguageCode);
        Draw();
    }

    static void EnableMusic(bool on)
    {
        Saved.EnableMusic = on;
        AudioManager.Instance.EnableMusic(on);
    }

    static void SetVolume(float volume)
    {
        Saved.Volume = volume;
        AudioManager.Instance.SetVolume(volume);
    }

    static void EnableStiffness(bool on)
    {
        Saved.EnableStiffnessController = on;
        Game.Analytics.LogEventFromParameters("UI_Click_StiffnessToggle", new StatisticsParam("CommonValue", on));
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Corner, InputAction.Settings, "settings", static () => ScreenManager.inst.Create(new SettingsScreenData()));

    [Screen(typeof(SettingsScreenData))]
    static SceneObject Screen()
    {
        var screen = new SettingsScreen { HidesBanner = true, HideOnBackgroundClick = true };
        SceneObject game = Make.Column(
            Make.Setting("SettingsScreen.Music", "music", screen.MusicToggle = Make.Toggle(RowHeight)),
            Make.Setting("SettingsScreen.Volume", "sound", screen.VolumeSlider = Make.Slider().Sized(240, RowHeight)),
            Make.Setting("SettingsScreen.Language", "world", screen.LanguageButton = Make.Button(icon: "world").Sized(240, RowHeight)),
            Make.Setting("SettingsScreen.Blood", "drop", screen.BloodToggle = Make.Toggle(RowHeight)),
            Make.Setting("SettingsScreen.CameraShake", "camera", screen.CameraShakeToggle = Make.Toggle(RowHeight)),
            Make.Setting("SettingsScreen.PostProcess", "clock", screen.PostProcessToggle = Make.Toggle(RowHeight)),
            Make.Setting("SettingsScreen.Stiffness", "stiff", screen.StiffnessToggle = Make.Toggle(RowHeight)));
        screen.Pages = [game.Sized(height: PageHeight), (screen.Account = AccountSettings.Build()).Object.Sized(height: PageHeight)];
        return Make.Window(screen, 680, Make.Title("SettingsScreen.Title"), screen.CloseButton = Make.CloseButton(),
            [screen.Tabs = Make.Tabs(), .. screen.Pages,
            Make.Row(Make.Column(screen.GameVersionText = Make.Small(), screen.LastCloudSaveText = Make.Small()).Growing(), screen.QuitButton = Make.Button("SettingsScreen.Quit", icon: "quit").Sized(height: ButtonHeight))]);
    }
}
