using Mirevale.Economy.Currencies;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    static SceneObject Buttons() => Make.Columns(
        Make.Column(
            Make.Section("KitSheet.Usual"), ButtonsOfEachKind(static _ => { }),
            Make.Section("KitSheet.Lit"), ButtonsOfEachKind(Light)).Growing(),
        Make.Column(
            Make.Section("KitSheet.Pressed"), ButtonsOfEachKind(static button => button.IsPressed.Value = true),
            Make.Section("KitSheet.Disabled"), ButtonsOfEachKind(static button => button.SetInteractiable(false))).Growing());

    static SceneObject ButtonsOfEachKind(Action<MButton> pose) => Make.Column(
        Make.Row(
            Posed(Make.Button("KitSheet.Grey"), pose), Posed(Make.Button("KitSheet.Green", Paint.Mint), pose), Posed(Make.Button("KitSheet.Red", Paint.Crimson), pose),
            Posed(Make.IconButton("settings"), pose), Posed(Make.IconButton("jump", 56, Paint.Sun), pose)),
        Make.Row(
            Posed(Make.Button("KitSheet.Missions", icon: "missions").With(Badge("3")), pose),
            Posed(Posed(Make.PriceButton("KitSheet.Buy"), static button => button.Construct(new(CurrencyType.Gems, 1250), new())), pose)));

    static SceneObject ValuesAndSigns() => Make.Columns(
        Make.Column(
            Make.Setting("KitSheet.Usual", ValuesOfEachKind(static _ => { })),
            Make.Setting("KitSheet.Lit", ValuesOfEachKind(Light)),
            Make.Setting("KitSheet.Disabled", ValuesOfEachKind(static control => control.SetUsable(false))),
            Make.Setting("KitSheet.Edited", Posed(Make.TextField("KitSheet.YourName"), static field => field.Edit())),
            Make.Setting("KitSheet.Lines", Posed(Make.TextField(lines: 3), static field => field.Text = MFormat.Localize("KitSheet.Body"))),
            Make.Setting("KitSheet.Number", Posed(Make.NumberField(96), static field => field.Text = "42")),
            Posed(Make.Tabs(), ShowPlainTabs)).Growing(),
        Make.Column(
            Make.Footer(Counter(CurrencyType.Coins, plus: true), Counter(CurrencyType.Gems, plus: false)),
            Make.Footer(Make.Tag("KitSheet.New", Paint.Sun), Make.Tag("KitSheet.Rare", Paint.Sky), Make.Tag("KitSheet.Grey")),
            Make.Footer(Make.Spinner().Sized(48, 48), Posed(Make.Stars(), static stars => stars.Show(2))),
            Make.Footer(Make.Icon("clock", 28), Posed(Make.Countdown(), static countdown => countdown.Start(Clock.UtcNow.AddHours(2.2)))),
            Posed(Make.Bar(), static bar => bar.Set(0.6f, instant: true)),
            Make.MainButton("KitSheet.Play", "play").Shining()).Sized(width: 320));

    static SceneObject ValuesOfEachKind(Action<Component> pose) => Make.Row(
        Posed<Component>(Make.Toggle(), pose),
        Posed<Component>(Posed(Make.Toggle(), static toggle => toggle.On = true), pose),
        Posed<Component>(Posed(Make.Slider(), static slider => slider.Value = 0.6f).Sized(width: 200), pose),
        Posed<Component>(Make.TextField("KitSheet.YourName").Sized(width: 200), pose));

    static SceneObject Texts() => Make.Columns(
        Make.Column(
            Make.Title("KitSheet.ScreenTitle"), Make.Heading("KitSheet.Heading"), Make.Line("KitSheet.Line"), Make.Small("KitSheet.Small"),
            Posed(Make.Number(), static number => number.Text = MFormat.Amount(1234567)), Posed(Make.Line().Centered().Counting(), CountDown),
            Posed(Make.Line().Wrapped(), static icons => icons.Text = string.Join(' ', Enum.GetValues<TextIcon>().Skip(1).Select(MFormat.TextIconStr)))).Sized(width: 560),
        Make.Column(Make.Body("KitSheet.Body"), Make.Body("KitSheet.LongBody"), Make.Line("KitSheet.CutLine")).Sized(width: 440));

    static void CountDown(UITextEffect_Counter counter)
    {
        counter.Set(MFormat.Localize("KitSheet.ToGo", "{0}"), 1305, instant: true);
        counter.Text.WaitRealtime(() => counter.Set(MFormat.Localize("KitSheet.ToGo", "{0}"), 1299), 1);
    }

    static SceneObject Lists() => Make.Columns(
        Make.Column(
            Filled(Make.List(), 8, static i => i == 0 ? Make.Section("KitSheet.Section") : Entry(i)),
            Posed(Make.LongList(NumberedRow), static list => list.Draw([.. Enumerable.Range(1, 1000)]))).Sized(width: 460),
        Make.Column(
            Filled(Make.Grid(4, 1.1f), 12, Card),
            Make.Columns(Filled(Make.HorizontalList(), 6, static _ => Make.Card([Make.Icon("gift", 48)]).Sized(width: 104)), Make.Column(Make.Nothing("KitSheet.Nothing")).Sized(width: 240))
                .Sized(height: 104)).Growing());

    static Element Entry(int index) => index switch
    {
        1 => Make.Entry([Make.Icon("flag", 40), Make.Line("KitSheet.Row").Growing(), Make.Button("KitSheet.Open")]),
        2 => Make.EntryButton([Chosen(), Make.Line("KitSheet.Chosen").Growing(), Make.Icon("check", 40)]),
        _ => Make.EntryButton([Make.Line("KitSheet.Row").Growing(), Make.Tag("KitSheet.Rare", Paint.Sky)]),
    };

    static ListRow<int> NumberedRow()
    {
        Label number = Make.Number();
        return new(Make.Entry([Make.Line("KitSheet.Row").Growing(), number]), item => number.Text = MFormat.Amount(item));
    }

    static Element Card(int index) => index switch
    {
        0 => Make.CardButton([Chosen(), .. CardParts("KitSheet.Chosen")]),
        1 => Make.CardButton(CardParts("KitSheet.New")).With(Badge("")),
        2 => Posed(Make.CardButton(CardParts("KitSheet.Usual")), Light),
        3 => Posed(Make.CardButton(CardParts("KitSheet.Disabled")), static card => card.SetInteractiable(false)),
        _ => Make.CardButton(CardParts("KitSheet.Usual")),
    };

    static Element[] CardParts(string state) => [Make.Icon("trophy", 56), Make.Heading("KitSheet.Card").Centered(), Make.Small(state).Centered()];

    static SceneObject Filled(SceneObject list, int count, Func<int, Element> item)
    {
        for (int i = 0; i < count; i++)
            list.Add(item(i).Object);
        return list;
    }

    static SceneObject Chosen()
    {
        SceneObject mark = Make.Chosen();
        mark.Active = true;
        return mark;
    }

    static UINotificationDrawer Badge(string text) => Posed(Make.Badge(), badge => badge.Draw(true, text));

    static CurrencyText Counter(CurrencyType type, bool plus) => Posed(Make.Currency(type), counter => counter.EnableClickableToShop(plus));

    static void Light(Component control) => control.Get<Highlight>()!.Show(true);

    static void ShowPlainTabs(NamedTabs tabs)
    {
        if (tabs.Data.Count > 0)
            return;
        tabs.Init();
        tabs.CreateTabs([("KitSheet.Usual", ""), ("KitSheet.Chosen", "")]);
        tabs.Select(1, forceNotify: false);
    }
}
