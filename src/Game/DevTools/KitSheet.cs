using Mirevale.Data.Look;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.DevTools;

/// <summary>Shows every piece of the kit in every state, for people who build screens and for those who judge them.</summary>
public class KitSheet : UIContainer<KitSheetData>
{
    public CloseButton CloseButton;
    public MButton LitButton;
    public MButton PressedButton;
    public MButton DisabledButton;
    public Toggle SwitchedOn;
    public SceneObject ChosenCard;
    public UINotificationDrawer Badge;
    public StarRow Stars;
    public Countdown Countdown;
    public UIFillbar Bar;
    public KitTabs Tabs;
    public SceneObject Openers;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        State.OnChanged += (_, state) => PressedButton.IsPressed.Value = state == UIContainerState.IsShown;
        Tabs.Init();
        AddOpener("KitSheet.Question", static () => MessageScreen.YesNo("Leave the level?", "What you have collected since the last flag is lost. Your stars stay.", static _ => { }));
        AddOpener("KitSheet.TextEntry", AskForText);
        AddOpener("KitSheet.Choice", AskForChoice);
        AddOpener("KitSheet.Options", OpenPopup);
        AddOpener("KitSheet.Notice", static () => UINotificationManager.inst.Create("You need 250 more coins", MAssets.Colors.TextNotificationRed, "Coins"));
        AddOpener("KitSheet.Wait", () => Run(BeBusy()));
    }

    public override void OnShow()
    {
        LitButton.Get<ButtonLook>()!.OnPointerEnter(null);
        DisabledButton.SetInteractiable(false);
        SwitchedOn.On = true;
        ChosenCard.Active = true;
        Badge.Draw(true, "3");
        Stars.Show(2);
        Tabs.CreateTabs(["KitSheet.Music", "KitSheet.Missions", "KitSheet.Card"]);
        Tabs.Select(1, forceNotify: false);
        Countdown.Start(Clock.Utc.AddHours(2.2));
        Bar.Set(0.6f, instant: true);
    }

    public override void OnHide()
    {
    }

    void AddOpener(string key, Action open)
    {
        MButton button = Make.Button(key);
        Openers.Add(button.Object);
        button.OnClickEvent += open;
    }

    static void AskForText() => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = "Name your map",
        PlaceholderText = "Name",
        Validator = new TextValidator_Strict(),
        ValidationArgs = new() { NameOfTheThing = "The name" },
    });

    static void AskForChoice() => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = "Choose two worlds",
        Options = [.. Enumerable.Range(1, 8).Select(static i => new BasicOption { LocalizedName = $"World {i}", Icon = Assets.Get<Sprite>("UI/icons#world") })],
        MinSelected = 2,
        MaxSelected = 2,
    });

    void OpenPopup() => OptionsPopupManager.inst.Draw(Openers.Position,
    [
        new() { Text = "Copy", ButtonColor = MAssets.GetColor("PopupOptionButton.Default") },
        new() { Text = "Report", ButtonColor = MAssets.GetColor("PopupOptionButton.Default"), IsInteractable = false },
        new() { Text = "Delete", ButtonColor = MAssets.GetColor("PopupOptionButton.Red"), Icon = Assets.Get<Sprite>("UI/icons#close") },
    ]);

    IEnumerator<After> BeBusy()
    {
        OverlayUI.inst.EnableOverlayTextScreen(true, MFormat.Localize("SendingToTheServer"));
        yield return After.RealSeconds(2);
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
    }

    [Screen(typeof(KitSheetData))]
    static SceneObject Screen()
    {
        var sheet = new KitSheet();
        SceneObject body = Make.List();
        foreach (SceneObject part in new[]
        {
            Make.Row(Texts(), Buttons(sheet), Values(sheet), Signs(sheet)),
            sheet.Openers = Make.Answers(),
            (sheet.Tabs = new KitTabs()).Build(),
            Make.Columns(Rows(), Cards(sheet)).Sized(height: 280),
        })
            body.Add(part);
        return Make.Page(sheet, Make.Title("KitSheet.Title"), sheet.CloseButton = Make.CloseButton(), body);
    }

    static SceneObject Texts() => Make.Column(
        Make.Title("KitSheet.ScreenTitle"), Make.Heading("KitSheet.Heading"), Make.Line("KitSheet.Line"), Make.Body("KitSheet.Body"), Make.Small("KitSheet.Small")).Sized(width: 200);

    static SceneObject Buttons(KitSheet sheet) => Make.Column(
        Make.Row(Make.Button("KitSheet.Grey"), Make.Button("KitSheet.Green", Paint.Mint), Make.Button("KitSheet.Red", Paint.Crimson), Make.IconButton("settings")),
        Make.Row(Make.Button("KitSheet.Play", Paint.Sun, "play"), Make.Button("KitSheet.Missions", icon: "missions").With(sheet.Badge = Make.Badge())),
        Make.Row(sheet.LitButton = Make.Button("KitSheet.Lit"), sheet.PressedButton = Make.Button("KitSheet.Pressed"), sheet.DisabledButton = Make.Button("KitSheet.Disabled"))).Growing();

    static SceneObject Values(KitSheet sheet) => Make.Column(
        Make.Setting("KitSheet.Music", Make.Row(Make.Toggle(), sheet.SwitchedOn = Make.Toggle())), Make.Setting("KitSheet.Volume", Make.Slider().Sized(width: 140)), Make.TextField("KitSheet.YourName"), Make.NumberField()).Sized(width: 288);

    static SceneObject Signs(KitSheet sheet) => Make.Column(
        Make.Row(Make.Spinner(), Make.Currency(CurrencyType.Coins)), sheet.Stars = Make.Stars(), sheet.Countdown = Make.Countdown(), sheet.Bar = Make.Bar(), Make.Row(Make.Tag("KitSheet.New", Paint.Sun), Make.Tag("KitSheet.Rare", Paint.Sky))).Sized(width: 212);

    static SceneObject Rows()
    {
        SceneObject rows = Make.List();
        for (int i = 1; i < 9; i++)
            rows.Add(Make.Entry(new StarRow(), Make.Line("KitSheet.Row").Growing(), Make.Button("KitSheet.Open")));
        return rows.Growing();
    }

    static SceneObject Cards(KitSheet sheet)
    {
        SceneObject cells = Make.Grid(4, 0.8f);
        for (int i = 1; i < 9; i++)
            cells.Add(Make.Card(new StarRow(), sheet.ChosenCard = Make.Chosen(), Make.Heading("KitSheet.Card"), Make.Small("KitSheet.Choose")));
        return cells.Growing();
    }
}
