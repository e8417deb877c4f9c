using Korvo.Audio;
using Mirevale.Data.Records;
using Mirevale.Menus.Main;
using Mirevale.Services.Analytics;
using Mirevale.Services.Pacing;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Menus.Settings;

/// <summary>The settings for this device and the player's account. Changes apply immediately.</summary>
public class SettingsScreen : UIContainer<SettingsScreenData>
{
    const float RowHeight = 52;   // lower than usual, so that all rows fit
    internal const float ButtonHeight = 52;
    const float PageHeight = 7 * RowHeight + 6 * 12;

    public MButton CloseButton;
    public NamedTabs Tabs;
    public List<SceneObject> Pages;   // one for each tab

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
    public MButton QuitButton;   // fullscreen windows have no close button

    static SettingsData SavedSettings => Game.Data.Settings;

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
        BloodToggle.Changed = static isEnabled => SavedSettings.EnableBlood = isEnabled;
        CameraShakeToggle.Changed = static isEnabled => SavedSettings.EnableCameraShake = isEnabled;
        PostProcessToggle.Changed = static isEnabled => SavedSettings.EnablePostProcess = isEnabled;
        StiffnessToggle.Changed = EnableStiffness;
    }

    public override void OnShow()
    {
        Tabs.Select(Data.OpensAccountTab ? 1 : 0, forceNotify: true);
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
        MusicToggle.SetWithoutNotify(SavedSettings.EnableMusic);
        VolumeSlider.SetWithoutNotify(SavedSettings.Volume);
        BloodToggle.SetWithoutNotify(SavedSettings.EnableBlood);
        CameraShakeToggle.SetWithoutNotify(SavedSettings.EnableCameraShake);
        PostProcessToggle.SetWithoutNotify(SavedSettings.EnablePostProcess);
        StiffnessToggle.SetWithoutNotify(SavedSettings.EnableStiffnessController);
        LanguageInfo language = Game.contentManager.GetLanguageInfo(Game.Language)!;
        LanguageButton.SetText(MFormat.LanguageName(language.LanguageCode), Color.White);
        LanguageButton.SetIcon(language.Icon);
        GameVersionText.Text = MFormat.Localize("game_version", Game.GameConfigId == "prod" ? Game.Version : $"{Game.Version}_{Game.GameConfigId}");
    }

    void ChooseLanguage() => ScreenUtils.ChooseLanguageScreen([Game.contentManager.GetLanguageInfo(Game.Language)!], 1, language => SetLanguage(language!));

    void SetLanguage(LanguageInfo language)
    {
        Game.Localization.SetLanguage(SavedSettings.Language = language.LanguageCode);
        Draw();
    }

    static void EnableMusic(bool isEnabled)
    {
        SavedSettings.EnableMusic = isEnabled;
        AudioManager.Instance.EnableMusic(isEnabled);
    }

    static void SetVolume(float volume)
    {
        SavedSettings.Volume = volume;
        AudioManager.Instance.SetVolume(volume);
    }

    static void EnableStiffness(bool isEnabled)
    {
        SavedSettings.EnableStiffnessController = isEnabled;
        Game.Analytics.LogEventFromParameters("UI_Click_StiffnessToggle", new StatisticsParam("CommonValue", isEnabled));
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Corner, InputAction.Settings, "settings", static () => ScreenManager.inst.Create(new SettingsScreenData()));

    [Screen(typeof(SettingsScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new SettingsScreen { HidesAdBanner = true, HideOnBackgroundClick = true };
        SceneObject gamePage = UiKit.Column(
            UiKit.SettingRow("SettingsScreen.Music", "music", screen.MusicToggle = UiKit.Toggle(RowHeight)),
            UiKit.SettingRow("SettingsScreen.Volume", "sound", screen.VolumeSlider = UiKit.Slider().Sized(240, RowHeight)),
            UiKit.SettingRow("SettingsScreen.Language", "world", screen.LanguageButton = UiKit.Button(icon: "world").Sized(240, RowHeight)),
            UiKit.SettingRow("SettingsScreen.Blood", "drop", screen.BloodToggle = UiKit.Toggle(RowHeight)),
            UiKit.SettingRow("SettingsScreen.CameraShake", "camera", screen.CameraShakeToggle = UiKit.Toggle(RowHeight)),
            UiKit.SettingRow("SettingsScreen.PostProcess", "clock", screen.PostProcessToggle = UiKit.Toggle(RowHeight)),
            UiKit.SettingRow("SettingsScreen.Stiffness", "stiff", screen.StiffnessToggle = UiKit.Toggle(RowHeight)));
        screen.Pages = [gamePage.Sized(height: PageHeight), (screen.Account = AccountSettings.Build()).Object.Sized(height: PageHeight)];
        return UiKit.Window(screen, 680, UiKit.Title("SettingsScreen.Title"), screen.CloseButton = UiKit.CloseButton(),
            [screen.Tabs = UiKit.Tabs(), .. screen.Pages,
            UiKit.Row(UiKit.Column(screen.GameVersionText = UiKit.Caption(), screen.LastCloudSaveText = UiKit.Caption()).Growing(), screen.QuitButton = UiKit.Button("SettingsScreen.Quit", icon: "quit").Sized(height: ButtonHeight))]);
    }
}
