namespace Mirevale.Gameplay.Cheats;

/// <summary>Builds the cheat phone and the note next to it.</summary>
static class PhoneParts
{
    const string SpritePath = "Menus/phone#", SoundPath = "Audio/Phone#";

    public static readonly Vector2 Size = new(392, 624), NoteSize = new(272, 118);

    static readonly Vector2 KeySize = new(96, 72), KeyGap = new(12, 8);

    /// <summary>The margins around the keypad and the display.</summary>
    static readonly Insets KeypadMargins = new(40, 0, 40, 286), DisplayMargins = new(60, 0, 60, 146);
    const float DisplayHeight = 108;
    static readonly (string Symbol, string Letters, string Sound)[] Keys =
    [
        ("1", "", "key-1"), ("2", "ABC", "key-2"), ("3", "DEF", "key-3"),
        ("4", "GHI", "key-4"), ("5", "JKL", "key-5"), ("6", "MNO", "key-6"),
        ("7", "PQRS", "key-7"), ("8", "TUV", "key-8"), ("9", "WXYZ", "key-9"),
        ("*", "", "key-star"), ("0", "", "key-0"), ("#", "", "key-hash"),
    ];

    public static SceneObject Build(CheatsPhone phone)
    {
        phone.Symbols = [.. Keys.Select(static key => new CheatsPhone.SymbolConfig { Symbol = key.Symbol, Letters = key.Letters, ButtonAudio = GetSound(key.Sound) })];
        (phone.DialingAudio, phone.BusyAudio, phone.AcceptAudio) = (GetSound("ring"), GetSound("busy"), GetSound("accepted"));
        (phone.KeySource, phone.LineSource) = (new(), new());
        phone.Animator = new() { Motions = Assets.Get<MotionSet>("Menus/Motions/Phone") };
        (phone.TypedText, phone.RequestingText) = (CreateDisplayLabel(48), CreateDisplayLabel(24));
        var keys = new SceneObject("keys") { UiRect.Fill(KeypadMargins), new Grid { Cell = KeySize, Spacing = KeyGap } };
        foreach ((_, string letters, _) in Keys)
            keys.Add(CreateKey(letters).Object);
        return new("phone")
        {
            phone, phone.Animator, phone.KeySource, phone.LineSource,
            new SceneObject("body")
            {
                UiRect.Fill(), CreateImage("body"),
                new SceneObject("display") { UiRect.Fill(DisplayMargins), new SceneObject("typed") { UiRect.Along(Anchor.Top, DisplayHeight), phone.TypedText }, new SceneObject("requesting") { UiRect.Along(Anchor.Top, DisplayHeight), phone.RequestingText } },
                keys,
            },
        };
    }

    /// <summary>Creates a note listing some codes. They aren't translated, because players have to type them in.</summary>
    public static SceneObject CreateNote() => new("note")
    {
        CreateImage("note"), new SceneObject("codes", angle: 2) { UiRect.Fill(new Insets(30, 16, 16, 30)), new Grid { Cell = new(112, 36) }, CreateWord("TRUCK"), CreateWord("BOX"), CreateWord("GOLD"), CreateWord("BARREL") },
    };

    static SceneObject CreateWord(string word) => new(word) { new Label { Text = word, FontSize = 23, Bold = true, Color = Palette.Ink, CatchesPointer = false } };

    /// <summary>Creates a key with its letters. The phone adds the digit.</summary>
    static MButton CreateKey(string letters)
    {
        Label lettersLabel = UiKit.Caption();
        (lettersLabel.Text, lettersLabel.FontSize, lettersLabel.Color, lettersLabel.Object.Active) = (letters, 13, Palette.Grey, letters != "");
        MButton key = UiKit.PictureButton(Assets.Get<Sprite>(SpritePath + "key")!, Assets.Get<Sprite>(SpritePath + "key-pressed")!, lettersLabel.Centered()).Silent();
        (key.Text!.FontSize, key.Text.Color) = (28, Palette.Ink);
        return key;
    }

    static Label CreateDisplayLabel(float size) => new() { FontSize = size, Bold = true, Color = Color.Parse("#A6F3D0"), Align = TextAlign.Center, CatchesPointer = false };

    static Image CreateImage(string name) => new() { Sprite = Assets.Get<Sprite>(SpritePath + name), CatchesPointer = false };

    static Sound GetSound(string name) => Assets.Get<Sound>(SoundPath + name)!;
}
