namespace Mirevale.Online.Profiles;

public class ProfileStatController : ControllerBase
{
    public ProfileStatContainer Container;

    ProfileStatDescription? _description;

    public void Init(PlayerStatModel model)
    {
        _description = Game.contentManager.GetProfileStatDescription(model.Id)!;
        Container.NameText.Text = MFormat.Localize(_description.LocalizationKey);
        Container.ValueText.Text = FormatValue(model);
        (Container.Icon.Sprite, Container.Icon.Color) = (_description.Icon, _description.Color);
    }

    public override void Dispose()
    {
        _description = null;
        Object.Destroy();
    }

    static string FormatValue(PlayerStatModel model) => model.Id switch
    {
        PlayerStats.Playtime => FormatPlaytime(model.Value),
        PlayerStats.CreatedAt => MFormat.FormatCalendarDate(GameCommon.BaselineDate.AddHours(model.Value)),
        _ => MFormat.Amount(model.Value),
    };

    static string FormatPlaytime(long seconds) => seconds >= 3600
        ? MFormat.Localize("Time.Hours", MFormat.FormatNumber($"{seconds / 3600.0:F2}"))
        : MFormat.Localize("Time.Minutes", MFormat.FormatNumber($"{seconds / 60.0:F1}"));

    internal static ProfileStatController Build()
    {
        var container = new ProfileStatContainer { NameText = UiKit.Caption(), ValueText = UiKit.Title(), Icon = new() { KeepsAspect = true, CatchesPointer = false } };
        container.NameText.FontSize = 18;
        var stat = new ProfileStatController { Container = container };
        var background = new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch-pressed"), Color = Palette.Panel, CatchesPointer = false };
        _ = UiKit.Entry(stat, new SceneObject("background") { new LayoutSize(72, 72), background, new SceneObject("icon") { UiRect.At(Anchor.Center, new(44)), container.Icon } },
            new SceneObject("texts") { new Column { Align = Anchor.Left }, container.NameText.Object, container.ValueText.Object }.Growing());
        stat.Object.Add(container);
        return stat;
    }
}
