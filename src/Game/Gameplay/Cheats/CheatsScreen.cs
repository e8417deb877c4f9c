namespace Mirevale.Gameplay.Cheats;

/// <summary>Lets the player change cheats and dial codes during a level. Changes take effect when the screen closes.</summary>
public partial class CheatsScreen : UIContainer<CheatsScreenData>
{
    const float DisabledAlpha = 0.45f;

    static readonly float[] TimeScales = [0.1f, 0.25f, 0.5f, 0.75f, 1, 1.25f, 1.5f, 2, 3, 4, 10];

    public MButton CloseButton;
    public Label VersionText, BlockedText, TimescaleText;

    /// <summary>Covers the controls in levels where cheats aren't available yet.</summary>
    public SceneObject BlockedGroup;
    public MButton BlockedGroupButton;

    public MButton EnableCheatsButton, ResetCheatsButton;
    public SceneObject EnabledCheatsButtonGroup, DisabledCheatsButtonGroup;

    /// <summary>Everything below the master switch. Greyed out while cheats are off, but still editable.</summary>
    public UiGroup SettingsGroup;
    public Toggle GravityToggle, MutationsToggle, HitboxesToggle, FpsToggle, FlyToggle, SuperWeaponsToggle, SuperGadgetsToggle;
    public TextField KnockbackInput, CameraSizeInput;   // percent
    public MButton TimeScaleAdd, TimeScaleSub;
    public CheatsPhone Phone;

    static CheatsData Cheats => Game.DataController.GetCheats();

    public override void Init()
    {
        Phone.Init();
        Phone.OnApplyCode += _ => Hide();
        VersionText.Text = "v" + Game.Version;
        CloseButton.OnClickEvent += Phone.ApplyTypedCode;
        CloseButton.OnClickEvent += Hide;
        EnableCheatsButton.OnClickEvent += () => ChangeCheats(static cheats => cheats.Enabled ^= true);
        ResetCheatsButton.OnClickEvent += Reset;
        BlockedGroupButton.OnClickEvent += CloseBlockedNotice;
        GravityToggle.Changed = static isEnabled => Cheats.Gravity = isEnabled;
        MutationsToggle.Changed = static isEnabled => Cheats.Mutations = isEnabled;
        HitboxesToggle.Changed = static isEnabled => Cheats.Hitboxes = isEnabled;
        FpsToggle.Changed = static isEnabled => Cheats.ShowFPS = isEnabled;
        FlyToggle.Changed = static isEnabled => Cheats.Fly = isEnabled;
        SuperWeaponsToggle.Changed = static isEnabled => Cheats.SuperWeapons = isEnabled;
        SuperGadgetsToggle.Changed = static isEnabled => Cheats.SuperGadgets = isEnabled;
        KnockbackInput.EditingEnded = text => ChangePercent(text, static (cheats, value) => cheats.Knockback = value);
        CameraSizeInput.EditingEnded = text => ChangePercent(text, static (cheats, value) => cheats.CameraSize = value);
        TimeScaleAdd.OnClickEvent += () => StepTimeScale(1);
        TimeScaleSub.OnClickEvent += () => StepTimeScale(-1);
    }

    public override void OnTick()
    {
        if (!Data.IsBlocked)
            Phone.Tick();
    }

    public override void OnShow()
    {
        Clock.Pause(this);
        BlockedGroup.Active = Data.IsBlocked;
        BlockedText.Text = Data.BlockedText;
        Draw();
    }

    /// <summary>Saves the settings, which also applies them to the level.</summary>
    public override void OnHide()
    {
        Clock.Resume(this);
        if (!Data.IsBlocked)
            Game.DataController.SetCheats(Cheats);
    }

    void Draw()
    {
        CheatsData cheats = Cheats;
        EnabledCheatsButtonGroup.Active = cheats.Enabled;
        DisabledCheatsButtonGroup.Active = !cheats.Enabled;
        SettingsGroup.Alpha = cheats.Enabled ? 1 : DisabledAlpha;
        GravityToggle.SetWithoutNotify(cheats.Gravity);
        MutationsToggle.SetWithoutNotify(cheats.Mutations);
        HitboxesToggle.SetWithoutNotify(cheats.Hitboxes);
        FpsToggle.SetWithoutNotify(cheats.ShowFPS);
        FlyToggle.SetWithoutNotify(cheats.Fly);
        SuperWeaponsToggle.SetWithoutNotify(cheats.SuperWeapons);
        SuperGadgetsToggle.SetWithoutNotify(cheats.SuperGadgets);
        KnockbackInput.SetWithoutNotify(FormatPercent(cheats.Knockback));
        CameraSizeInput.SetWithoutNotify(FormatPercent(cheats.CameraSize));
        TimescaleText.Text = MFormat.FormatNumber($"x{cheats.TimeScale:F2}");
    }

    void ChangeCheats(Action<CheatsData> change)
    {
        change(Cheats);
        Draw();
    }

    void Reset()
    {
        Game.DataController.SetCheats(CheatsData.CreateClearNoCheats());
        Draw();
    }

    /// <summary>Ignores text that isn't a whole number.</summary>
    void ChangePercent(string text, Action<CheatsData, float> change) => ChangeCheats(cheats =>
    {
        if (int.TryParse(text, out int percent))
            change(cheats, percent * 0.01f);
    });

    /// <summary>Switches to the next time scale up or down, starting from the one closest to the current value.</summary>
    void StepTimeScale(int direction) => ChangeCheats(cheats =>
    {
        int nearest = Array.IndexOf(TimeScales, TimeScales.MinBy(scale => MathF.Abs(scale - cheats.TimeScale)));
        cheats.TimeScale = TimeScales[Math.Clamp(nearest + direction, 0, TimeScales.Length - 1)];
    });

    void CloseBlockedNotice()
    {
        Data.BlockClickAction?.Invoke();
        Hide();
    }

    static string FormatPercent(float value) => $"{MathF.Round(value * 100)}";
}
