namespace Mirevale.Gameplay.Cheats;

/// <summary>Lays out the cheats screen: switches on the left and the phone on the right, or below them in portrait windows.</summary>
public partial class CheatsScreen
{
    const float RowHeight = 60, ControlHeight = 40, MasterSwitchHeight = 88;

    /// <summary>Lets the phone overlap the bottom margin of the page.</summary>
    const float PhoneOffsetY = -24;

    [Screen(typeof(CheatsScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CheatsScreen();
        SceneObject phone = PhoneParts.Build(screen.Phone = new()), note = PhoneParts.CreateNote(), controls = screen.CreateControls();
        phone.PlacedAt(UiRect.At(Anchor.BottomRight, PhoneParts.Size, new(0, PhoneOffsetY)).Floating(), UiRect.At(Anchor.BottomRight, PhoneParts.Size, new(16, PhoneOffsetY)).Floating());
        controls.PlacedAt(UiRect.Fill(new Insets(0, 0, PhoneParts.Size.X + 44, 0)).Floating(), UiRect.Fill().Floating());
        note.PlacedAt(UiRect.At(Anchor.BottomRight, PhoneParts.NoteSize, new(-PhoneParts.Size.X - 18, -28)).Floating(), UiRect.At(Anchor.BottomLeft, PhoneParts.NoteSize, new(-12, 120)).Floating());
        (screen.VersionText = UiKit.Caption()).Object.Add(UiRect.At(Anchor.BottomLeft, new(200, 24), new(0, -16)).Floating());
        return UiKit.Page(screen, UiKit.Title("CheatsScreen.Title"), screen.CloseButton = UiKit.CloseButton(), controls, screen.VersionText, phone, note, screen.CreateNotice());
    }

    SceneObject CreateControls() => UiKit.Column(UiKit.Row(CreateMasterSwitch().Growing(), (ResetCheatsButton = UiKit.Button("CheatsScreen.Reset", icon: "restart")).Sized(height: MasterSwitchHeight)), CreateSettings());

    SceneObject CreateSettings()
    {
        SceneObject settings = UiKit.Column(
            CreateSettingPair("CheatsScreen.Gravity", GravityToggle = UiKit.Toggle(ControlHeight), "CheatsScreen.Hitboxes", HitboxesToggle = UiKit.Toggle(ControlHeight)),
            CreateSettingPair("CheatsScreen.Fly", FlyToggle = UiKit.Toggle(ControlHeight), "CheatsScreen.ShowFPS", FpsToggle = UiKit.Toggle(ControlHeight)),
            CreateSettingPair("CheatsScreen.Mutations", MutationsToggle = UiKit.Toggle(ControlHeight), "CheatsScreen.SuperWeapons", SuperWeaponsToggle = UiKit.Toggle(ControlHeight)),
            CreateSettingPair("CheatsScreen.SuperGadgets", SuperGadgetsToggle = UiKit.Toggle(ControlHeight), "CheatsScreen.TimeScale",
                UiKit.Row(TimeScaleSub = UiKit.Stepper("−"), (TimescaleText = UiKit.Number().Centered()).Sized(76), TimeScaleAdd = UiKit.Stepper("+"))),
            CreateSettingPair("CheatsScreen.Knockback", AddPercentSign(KnockbackInput = UiKit.NumberField(72)), "CheatsScreen.CameraSize", AddPercentSign(CameraSizeInput = UiKit.NumberField(72))));
        settings.Add(SettingsGroup = new());
        return settings;
    }

    static SceneObject CreateSettingPair(string leftKey, UiElement leftControl, string rightKey, UiElement rightControl) => UiKit.ButtonRow(CreateSetting(leftKey, leftControl), CreateSetting(rightKey, rightControl));

    static SceneObject CreateSetting(string key, UiElement control)
    {
        Label name = UiKit.Line(key);
        name.FontSize = 20;
        SceneObject row = UiKit.Entry([name.Sized(width: 0).Growing(), control]).Sized(height: RowHeight);
        row.Get<Row>()!.Padding = new(20, 6);
        return row;
    }

    static SceneObject AddPercentSign(TextField field)
    {
        Label percentSign = UiKit.Number();
        percentSign.Text = "%";
        return UiKit.Row(field, percentSign);
    }

    /// <summary>Creates the master switch, a single button that looks either on or off.</summary>
    MButton CreateMasterSwitch()
    {
        EnabledCheatsButtonGroup = CreateMasterSwitchLook("CheatsScreen.On", "card-on", isOn: true);
        DisabledCheatsButtonGroup = CreateMasterSwitchLook("CheatsScreen.Off", "card", isOn: false);
        return EnableCheatsButton = UiKit.Button(new("master") { UiKit.PanelImage("card"), EnabledCheatsButtonGroup, DisabledCheatsButtonGroup }).Sized(height: MasterSwitchHeight).AsSwitch();
    }

    /// <summary>Creates one of the master switch's two looks. The toggle is only decorative, because the whole button is clickable.</summary>
    static SceneObject CreateMasterSwitchLook(string key, string background, bool isOn)
    {
        Toggle toggle = UiKit.Toggle(48);
        toggle.SetWithoutNotify(isOn);
        toggle.Get<Image>()!.CatchesPointer = false;
        SceneObject labels = UiKit.Column(UiKit.Line(key), UiKit.Caption("CheatsScreen.Where"));
        labels.Get<Column>()!.Spacing = 2;
        return new("face") { UiRect.Fill().Floating(), UiKit.PanelImage(background), new Row { Padding = new(28, 0, 20, 0) }, labels.Growing(), toggle.Object };
    }

    SceneObject CreateNotice()
    {
        BlockedText = UiKit.Body().Centered();
        BlockedGroupButton = UiKit.Button("CheatsScreen.Understood", Palette.Sun);
        return BlockedGroup = new("notice")
        {
            UiRect.Fill(-40).Floating(), new Image { Color = Palette.Panel.Faded(0.85f) }, new Column { Align = Anchor.Center, Stretches = false },
            UiKit.Card([UiKit.Icon("lock", 64), BlockedText, BlockedGroupButton]).Sized(width: 520),
        };
    }
}
