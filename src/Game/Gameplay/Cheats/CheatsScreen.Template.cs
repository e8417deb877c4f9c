namespace Mirevale.Gameplay.Cheats;

/// <summary>Lays out the screen: switches on the left and the phone on the right, or below them in portrait windows.</summary>
public partial class CheatsScreen
{
    const float RowHeight = 60, ControlHeight = 40, MasterHeight = 88;

    /// <summary>Lets the phone overlap the page's bottom margin.</summary>
    const float PhoneOffsetY = -24;

    [Screen(typeof(CheatsScreenData))]
    static SceneObject Screen()
    {
        var screen = new CheatsScreen();
        SceneObject phone = PhoneParts.Build(screen.Phone = new()), note = PhoneParts.Note(), controls = screen.Controls();
        phone.PlacedAt(UiRect.At(Anchor.BottomRight, PhoneParts.Size, new(0, PhoneOffsetY)).Floating(), UiRect.At(Anchor.BottomRight, PhoneParts.Size, new(16, PhoneOffsetY)).Floating());
        controls.PlacedAt(UiRect.Fill(new Insets(0, 0, PhoneParts.Size.X + 44, 0)).Floating(), UiRect.Fill().Floating());
        note.PlacedAt(UiRect.At(Anchor.BottomRight, PhoneParts.NoteSize, new(-PhoneParts.Size.X - 18, -28)).Floating(), UiRect.At(Anchor.BottomLeft, PhoneParts.NoteSize, new(-12, 120)).Floating());
        (screen.VersionText = Make.Small()).Object.Add(UiRect.At(Anchor.BottomLeft, new(200, 24), new(0, -16)).Floating());
        return Make.Page(screen, Make.Title("CheatsScreen.Title"), screen.CloseButton = Make.CloseButton(), controls, screen.VersionText, phone, note, screen.Notice());
    }

    SceneObject Controls() => Make.Column(Make.Row(MasterSwitch().Growing(), (ResetCheatsButton = Make.Button("CheatsScreen.Reset", icon: "restart")).Sized(height: MasterHeight)), Settings());

    SceneObject Settings()
    {
        SceneObject settings = Make.Column(
            Pair("CheatsScreen.Gravity", GravityToggle = Make.Toggle(ControlHeight), "CheatsScreen.Hitboxes", HitboxesToggle = Make.Toggle(ControlHeight)),
            Pair("CheatsScreen.Fly", FlyToggle = Make.Toggle(ControlHeight), "CheatsScreen.ShowFPS", FpsToggle = Make.Toggle(ControlHeight)),
            Pair("CheatsScreen.Mutations", MutationsToggle = Make.Toggle(ControlHeight), "CheatsScreen.SuperWeapons", SuperWeaponsToggle = Make.Toggle(ControlHeight)),
            Pair("CheatsScreen.SuperGadgets", SuperGadgetsToggle = Make.Toggle(ControlHeight), "CheatsScreen.TimeScale",
                Make.Row(TimeScaleSub = Make.Stepper("−"), (TimescaleText = Make.Number().Centered()).Sized(76), TimeScaleAdd = Make.Stepper("+"))),
            Pair("CheatsScreen.Knockback", InPercent(KnockbackInput = Make.NumberField(72)), "CheatsScreen.CameraSize", InPercent(CameraSizeInput = Make.NumberField(72))));
        settings.Add(SettingsGroup = new());
        return settings;
    }

    static SceneObject Pair(string left, Element leftControl, string right, Element rightControl) => Make.Answers(Row(left, leftControl), Row(right, rightControl));

    static SceneObject Row(string key, Element control)
    {
        Label name = Make.Line(key);
        name.FontSize = 20;
        SceneObject row = Make.Entry([name.Sized(width: 0).Growing(), control]).Sized(height: RowHeight);
        row.Get<Row>()!.Padding = new(20, 6);
        return row;
    }

    static SceneObject InPercent(TextField field)
    {
        Label unit = Make.Number();
        unit.Text = "%";
        return Make.Row(field, unit);
    }

    /// <summary>Creates the master switch, a single button that looks either on or off.</summary>
    MButton MasterSwitch()
    {
        EnabledCheatsButtonGroup = MasterSwitchFace("CheatsScreen.On", "card-on", isOn: true);
        DisabledCheatsButtonGroup = MasterSwitchFace("CheatsScreen.Off", "card", isOn: false);
        return EnableCheatsButton = Make.Button(new("master") { Make.Plate("card"), EnabledCheatsButtonGroup, DisabledCheatsButtonGroup }).Sized(height: MasterHeight);
    }

    /// <summary>Creates one of the button's two looks. The toggle is only decorative, because the whole button is clickable.</summary>
    static SceneObject MasterSwitchFace(string key, string ground, bool isOn)
    {
        Toggle picture = Make.Toggle(48);
        picture.SetQuietly(isOn);
        picture.Get<Image>()!.CatchesPointer = false;
        SceneObject texts = Make.Column(Make.Line(key), Make.Small("CheatsScreen.Where"));
        texts.Get<Column>()!.Spacing = 2;
        return new("look") { UiRect.Fill().Floating(), Make.Plate(ground), new Row { Padding = new(28, 0, 20, 0) }, texts.Growing(), picture.Object };
    }

    SceneObject Notice()
    {
        BlockedText = Make.Body().Centered();
        BlockedGroupButton = Make.Button("CheatsScreen.Understood", Paint.Sun);
        return BlockedGroup = new("notice")
        {
            UiRect.Fill(-40).Floating(), new Image { Color = Paint.Panel.Faded(0.85f) }, new Column { Align = Anchor.Center, Stretches = false },
            Make.Card([Make.Icon("lock", 64), BlockedText, BlockedGroupButton]).Sized(width: 520),
        };
    }
}
