namespace Mirevale.DevTools;

/// <summary>Shows every piece of the kit in every state, for people who build screens and for those who judge them.</summary>
public class KitSheet : UIContainer<KitSheetData>
{
    public CloseButton CloseButton;
    public MButton DisabledButton;
    public UINotificationDrawer Badge;
    public StarRow Stars;
    public Countdown Countdown;
    public UIFillbar Bar;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        DisabledButton.SetInteractiable(false);
        Badge.Draw(true, "3");
        Stars.Show(2);
        Countdown.Start(Clock.Utc.AddHours(2.2));
        Bar.Set(0.6f, instant: true);
    }

    public override void OnHide()
    {
    }

    [Screen(typeof(KitSheetData))]
    static SceneObject Screen()
    {
        var sheet = new KitSheet();
        return Make.Page(sheet, Make.Title("KitSheet.Title"), sheet.CloseButton = Make.CloseButton(),
            Make.Row(
                Texts(),
                Buttons(sheet),
                Values(),
                Signs(sheet)),
            Make.Columns(Rows(), Cards()));
    }

    static SceneObject Texts() => Make.Column(
        Make.Title("KitSheet.ScreenTitle"), Make.Heading("KitSheet.Heading"), Make.Line("KitSheet.Line"), Make.Body("KitSheet.Body"), Make.Small("KitSheet.Small")).Sized(width: 240);

    static SceneObject Buttons(KitSheet sheet) => Make.Column(
        Make.Row(Make.Button("KitSheet.Grey"), Make.Button("KitSheet.Green", Paint.Mint), Make.Button("KitSheet.Red", Paint.Crimson)),
        Make.Row(Make.Button("KitSheet.Play", Paint.Sun, "play"), sheet.DisabledButton = Make.Button("KitSheet.Disabled"), Make.IconButton("settings")),
        Make.Row(Make.Button("KitSheet.Missions", icon: "missions").With(sheet.Badge = Make.Badge()), Make.Button("KitSheet.Sky", Paint.Sky), Make.Button("KitSheet.Violet", Paint.Violet))).Growing();

    static SceneObject Values() => Make.Column(
        Make.Setting("KitSheet.Music", Make.Toggle()), Make.Setting("KitSheet.Volume", Make.Slider().Sized(width: 180)), Make.TextField("KitSheet.YourName"), Make.NumberField()).Sized(width: 300);

    static SceneObject Signs(KitSheet sheet) => Make.Column(
        Make.Row(Make.Currency(CurrencyType.Coins), Make.Spinner()), sheet.Stars = Make.Stars(), sheet.Countdown = Make.Countdown(), sheet.Bar = Make.Bar(), Make.Row(Make.Tag("KitSheet.New", Paint.Sun), Make.Tag("KitSheet.Rare", Paint.Sky))).Sized(width: 196);

    static SceneObject Rows()
    {
        SceneObject rows = Make.List();
        for (int i = 1; i < 9; i++)
            rows.Add(Make.Entry(new StarRow(), Make.Line("KitSheet.Row").Growing(), Make.Button("KitSheet.Open")));
        return rows.Growing();
    }

    static SceneObject Cards()
    {
        SceneObject cells = Make.Grid(5, 1.1f);
        for (int i = 1; i < 9; i++)
            cells.Add(Make.Card(new StarRow(), Make.Chosen(), Make.Heading("KitSheet.Card"), Make.Small("KitSheet.Choose")));
        return cells.Growing();
    }
}
