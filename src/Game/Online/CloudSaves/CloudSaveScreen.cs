using Mirevale.Progression.Levels;
using Mirevale.Ui.Layout;

namespace Mirevale.Online.CloudSaves;

/// <summary>Asks the player which of several saves to continue. Can't be closed without an answer.</summary>
public class CloudSaveScreen : UIContainer<CloudSaveScreenData>
{
    const float CardSpacing = 24;

    public SceneObject OptionsContainer;
    public Template OptionTemplate;
    public MButton ConfirmButton;
    public Label QuestionText;

    readonly Dictionary<CloudSaveOption, CloudSaveOptionController> _views = [];

    public CloudSaveOption Selected { get; private set; }

    public override void Init() => ConfirmButton.OnClickEvent += AskToConfirm;

    public override void OnShow()
    {
        QuestionText.Text = MFormat.Localize($"CloudSave.Question.{Data.Options[1].Id}");
        foreach ((int i, CloudSaveOption option) in Data.Options.Index())
        {
            CloudSaveOptionController view = _views[option] = OptionTemplate.Create<CloudSaveOptionController>(OptionsContainer);
            view.Init(option);
            view.OnClickEvent += () => Select(option);
            view.Button.WithKey(i == 0 ? InputAction.Left : InputAction.Right);
        }
        Select(Data.Options.OrderBy(static option => LevelManager.CountStars(option.Data.Gameplay)).Last());   // preselect the save with the most stars, in case the player doesn't look closely
    }

    public override void OnHide() { }

    void Select(CloudSaveOption option)
    {
        Selected = option;
        foreach ((CloudSaveOption other, CloudSaveOptionController view) in _views)
            view.SetSelected(other == option);
    }

    void AskToConfirm()
    {
        CloudSaveOption option = Selected;
        string question = MFormat.Localize($"CloudSave.AreYouSure.{option.Id}", MFormat.FormatCalendarDateAndTime(option.SaveTime.ToLocalTime()));
        MessageScreen.YesNo(MFormat.Localize("CloudSave.Title"), question, isSure =>
        {
            if (!isSure)
                return;
            Hide();
            Data.OnConfirm?.Invoke(option);
        });
    }

    [Screen(typeof(CloudSaveScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CloudSaveScreen
        {
            HidesAdBanner = true,
            OptionTemplate = new("Option", CloudSaveOptionController.Build),
            OptionsContainer = new("options") { new LayoutSize(0, 0) { Flexible = 1 }, new Row { Spacing = CardSpacing, EqualWidths = true, Stretches = true }, new Column { Spacing = CardSpacing }, new OrientationLayout() },
            ConfirmButton = UiKit.Button("CloudSave.PlayOn", Palette.Sun).WithSpaceAndEnter(),
            QuestionText = UiKit.Body(),
        };
        return UiKit.Page(screen, UiKit.Title("CloudSave.Title"), UiKit.Row(), screen.QuestionText, screen.OptionsContainer, UiKit.Footer(screen.ConfirmButton));
    }
}
