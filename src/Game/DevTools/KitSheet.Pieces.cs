using Mirevale.Economy.Currencies;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    static SceneObject CreateButtons() => UiKit.Columns(
        UiKit.Column(
            UiKit.SectionHeading("KitSheet.Usual"), CreateButtonSamples(static _ => { }),
            UiKit.SectionHeading("KitSheet.Lit"), CreateButtonSamples(ShowHighlight)).Growing(),
        UiKit.Column(
            UiKit.SectionHeading("KitSheet.Pressed"), CreateButtonSamples(static button => button.IsPressed.Value = true),
            UiKit.SectionHeading("KitSheet.Disabled"), CreateButtonSamples(static button => button.SetInteractiable(false))).Growing());

    static SceneObject CreateButtonSamples(Action<MButton> applyState) => UiKit.Column(
        UiKit.Row(
            WithState(UiKit.Button("KitSheet.Grey"), applyState), WithState(UiKit.Button("KitSheet.Green", Palette.Mint), applyState), WithState(UiKit.Button("KitSheet.Red", Palette.Crimson), applyState),
            WithState(UiKit.IconButton("settings"), applyState), WithState(UiKit.IconButton("jump", 56, Palette.Sun), applyState)),
        UiKit.Row(
            WithState(UiKit.Button("KitSheet.Missions", icon: "missions").With(CreateBadge("3")), applyState),
            WithState(WithState(UiKit.PriceButton("KitSheet.Buy"), static button => button.Construct(new(CurrencyType.Gems, 1250), new())), applyState)));

    static SceneObject CreateControls() => UiKit.Columns(
        UiKit.Column(
            UiKit.SettingRow("KitSheet.Usual", CreateControlSamples(static _ => { })),
            UiKit.SettingRow("KitSheet.Lit", CreateControlSamples(ShowHighlight)),
            UiKit.SettingRow("KitSheet.Disabled", CreateControlSamples(static control => control.SetInteractable(false))),
            UiKit.SettingRow("KitSheet.Edited", WithState(UiKit.TextField("KitSheet.YourName"), static field => field.StartEditing())),
            UiKit.SettingRow("KitSheet.Lines", WithState(UiKit.TextField(lines: 3), static field => field.Text = MFormat.Localize("KitSheet.Body"))),
            UiKit.SettingRow("KitSheet.Number", WithState(UiKit.NumberField(96), static field => field.Text = "42")),
            WithState(UiKit.Tabs(), ShowPlainTabs)).Growing(),
        UiKit.Column(
            UiKit.Footer(CreateCurrencyCounter(CurrencyType.Coins, hasPlusButton: true), CreateCurrencyCounter(CurrencyType.Gems, hasPlusButton: false)),
            UiKit.Footer(UiKit.Tag("KitSheet.New", Palette.Sun), UiKit.Tag("KitSheet.Rare", Palette.Sky), UiKit.Tag("KitSheet.Grey")),
            UiKit.Footer(UiKit.Spinner().Sized(48, 48), WithState(UiKit.Stars(), static stars => stars.Show(2))),
            UiKit.Footer(UiKit.Icon("clock", 28), WithState(UiKit.Countdown(), static countdown => countdown.Start(Clock.UtcNow.AddHours(2.2)))),
            WithState(UiKit.Bar(), static bar => bar.Set(0.6f, instant: true)),
            UiKit.MainButton("KitSheet.Play", "play").Shining()).Sized(width: 320));

    static SceneObject CreateControlSamples(Action<Component> applyState) => UiKit.Row(
        WithState<Component>(UiKit.Toggle(), applyState),
        WithState<Component>(WithState(UiKit.Toggle(), static toggle => toggle.IsOn = true), applyState),
        WithState<Component>(WithState(UiKit.Slider(), static slider => slider.Value = 0.6f).Sized(width: 200), applyState),
        WithState<Component>(UiKit.TextField("KitSheet.YourName").Sized(width: 200), applyState));

    static SceneObject CreateTexts() => UiKit.Columns(
        UiKit.Column(
            UiKit.Title("KitSheet.ScreenTitle"), UiKit.Heading("KitSheet.Heading"), UiKit.Line("KitSheet.Line"), UiKit.Caption("KitSheet.Small"),
            WithState(UiKit.Number(), static number => number.Text = MFormat.Amount(1234567)), WithState(UiKit.Line().Centered().WithCounter(), CountDown),
            WithState(UiKit.Line().Wrapped(), static icons => icons.Text = string.Join(' ', Enum.GetValues<TextIcon>().Skip(1).Select(MFormat.TextIconStr)))).Sized(width: 560),
        UiKit.Column(UiKit.Body("KitSheet.Body"), UiKit.Body("KitSheet.LongBody"), UiKit.Line("KitSheet.CutLine")).Sized(width: 440));

    static void CountDown(UITextEffect_Counter counter)
    {
        counter.Set(MFormat.Localize("KitSheet.ToGo", "{0}"), 1305, instant: true);
        counter.Text.WaitRealtime(() => counter.Set(MFormat.Localize("KitSheet.ToGo", "{0}"), 1299), 1);
    }

    static SceneObject CreateLists() => UiKit.Columns(
        UiKit.Column(
            Fill(UiKit.List(), 8, static i => i == 0 ? UiKit.SectionHeading("KitSheet.Section") : CreateEntry(i)),
            WithState(UiKit.VirtualList(CreateNumberRow), static list => list.Draw([.. Enumerable.Range(1, 1000)]))).Sized(width: 460),
        UiKit.Column(
            Fill(UiKit.Grid(4, 1.1f), 12, CreateCard),
            UiKit.Columns(Fill(UiKit.HorizontalList(), 6, static _ => UiKit.Card([UiKit.Icon("gift", 48)]).Sized(width: 104)), UiKit.Column(UiKit.EmptyListNotice("KitSheet.Nothing")).Sized(width: 240))
                .Sized(height: 104)).Growing());

    static UiElement CreateEntry(int index) => index switch
    {
        1 => UiKit.Entry([UiKit.Icon("flag", 40), UiKit.Line("KitSheet.Row").Growing(), UiKit.Button("KitSheet.Open")]),
        2 => UiKit.EntryButton([CreateSelectionMark(), UiKit.Line("KitSheet.Chosen").Growing(), UiKit.Icon("check", 40)]),
        _ => UiKit.EntryButton([UiKit.Line("KitSheet.Row").Growing(), UiKit.Tag("KitSheet.Rare", Palette.Sky)]),
    };

    static ListRow<int> CreateNumberRow()
    {
        Label number = UiKit.Number();
        return new(UiKit.Entry([UiKit.Line("KitSheet.Row").Growing(), number]), item => number.Text = MFormat.Amount(item));
    }

    static UiElement CreateCard(int index) => index switch
    {
        0 => UiKit.CardButton([CreateSelectionMark(), .. CreateCardContent("KitSheet.Chosen")]),
        1 => UiKit.CardButton(CreateCardContent("KitSheet.New")).With(CreateBadge("")),
        2 => WithState(UiKit.CardButton(CreateCardContent("KitSheet.Usual")), ShowHighlight),
        3 => WithState(UiKit.CardButton(CreateCardContent("KitSheet.Disabled")), static card => card.SetInteractiable(false)),
        _ => UiKit.CardButton(CreateCardContent("KitSheet.Usual")),
    };

    static UiElement[] CreateCardContent(string state) => [UiKit.Icon("trophy", 56), UiKit.Heading("KitSheet.Card").Centered(), UiKit.Caption(state).Centered()];

    static SceneObject Fill(SceneObject list, int count, Func<int, UiElement> createItem)
    {
        for (int i = 0; i < count; i++)
            list.Add(createItem(i).Object);
        return list;
    }

    static SceneObject CreateSelectionMark()
    {
        SceneObject mark = UiKit.SelectionHighlight();
        mark.Active = true;
        return mark;
    }

    static UINotificationDrawer CreateBadge(string text) => WithState(UiKit.Badge(), badge => badge.Draw(true, text));

    static CurrencyText CreateCurrencyCounter(CurrencyType type, bool hasPlusButton) => WithState(UiKit.Currency(type), counter => counter.EnableClickableToShop(hasPlusButton));

    static void ShowHighlight(Component control) => control.Get<Highlight>()!.Show(true);

    static void ShowPlainTabs(NamedTabs tabs)
    {
        if (tabs.Data.Count > 0)
            return;
        tabs.Init();
        tabs.CreateTabs([("KitSheet.Usual", ""), ("KitSheet.Chosen", "")]);
        tabs.Select(1, forceNotify: false);
    }
}
