using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Selection;

public class SelectionScreen : UIContainer<SelectionScreenData>
{
    internal const string ButtonsFolder = "Prefabs/UI/SelectionScreen_OptionButtons";

    readonly EngineLogger _log = new("SelectionScreen");

    public SceneObject Container;
    public MButton ConfirmButton;
    public MButton CloseButton;
    public Label TitleText;
    public GridLayoutFitter GridFitter;

    readonly Dictionary<ISelectableOption, SelectionOptionButton> _buttons = [];
    List<Template> _templates;
    bool _pressedConfirm;

    public ReactiveList<ISelectableOption> Selected { get; } = new();

    public override void Init()
    {
        _templates = Assets.All<Template>(ButtonsFolder);
        CloseButton.OnClickEvent += Hide;
        ConfirmButton.OnClickEvent += () =>
        {
            _pressedConfirm = true;
            Hide();
        };
        Selected.OnAdded += (_, option) => OnSelected(option, true);
        Selected.OnRemoved += (_, option) => OnSelected(option, false);
    }

    public override bool CanCloseOnBackgroundClickCondition() => Data.CanClose;

    public override void OnShow()
    {
        Clear();
        TitleText.Text = Data.Title;
        CloseButton.Enable(Data.CanClose);
        UpdateConfirmButton();
        if (FindTemplate() is not { } template)
            return;
        ApplyLayout(GetSample(template).GridLayoutArgs);
        foreach (ISelectableOption option in Data.Options)
        {
            var button = template.Create<SelectionOptionButton>(Container);
            button.Draw(option, SelectOption);
            button.Select(false);
            _buttons.Add(option, button);
        }
        foreach (ISelectableOption option in Data.DefaultOptions ?? [])
            SelectOption(option);
    }

    public override void OnOrientationChanged()
    {
        if (FindTemplate() is { } template)
            ApplyLayout(GetSample(template).GridLayoutArgs);
    }

    /// <summary>Lets the player move the selection with the arrow keys if they have to choose exactly one option.</summary>
    public override void OnTick()
    {
        if (ArrowKeyNavigation.PressedDirection is var direction && direction == default || Data is not { MinSelected: 1, MaxSelected: 1 })
            return;
        int nextIndex = Selected.Count == 0 ? 0 : Data.Options.IndexOf(Selected[0]) + (int)direction.X - (int)direction.Y * GridFitter.Count;
        if (nextIndex < 0 || nextIndex >= Data.Options.Count)
            return;
        SelectOption(Data.Options[nextIndex]);
        Container.GetInParents<ScrollView>()!.ScrollIntoView(_buttons[Data.Options[nextIndex]].Object);
    }

    public override void OnHide()
    {
        if (_pressedConfirm)
            Data.OnConfirmEvent?.Invoke([.. Selected.List]);
    }

    /// <summary>Selects an option, and deselects the oldest if there are too many. Deselects an option that is already selected, unless the player has to choose exactly one.</summary>
    public void SelectOption(ISelectableOption option)
    {
        if (Selected.Contains(option))
        {
            if (Data is not { MinSelected: 1, MaxSelected: 1 })
                Selected.Remove(option);
            return;
        }
        if (Selected.Count == Data.MaxSelected)
            Selected.RemoveAt(0);
        Selected.Add(option);
    }

    public void Clear()
    {
        foreach (SelectionOptionButton button in _buttons.Values)
            button.Object.Destroy();
        _buttons.Clear();
    }

    void ApplyLayout(GridLayoutFitterArgs layout)
    {
        GridFitter.SetFromArgs(layout);
        GridFitter.Count = Math.Min(App.IsPortrait ? layout.PortraitCount : layout.Count, Data.Options.Count);
        GridFitter.Fit();
    }

    void OnSelected(ISelectableOption option, bool select)
    {
        _buttons[option].Select(select);
        UpdateConfirmButton();
    }

    void UpdateConfirmButton() => ConfirmButton.SetInteractiable(Selected.Count >= Data.MinSelected);

    /// <summary>Finds the template for buttons that can show the options.</summary>
    Template? FindTemplate()
    {
        ISelectableOption? firstOption = Data.Options.FirstOrDefault();
        Type? type = Data.ExplicitOptionType ?? firstOption?.GetType();
        if (type == null)
        {
            _log.Error("Provided 0 options to selection screen!");
            return null;
        }
        Template? matchingTemplate = _templates.Find(template => GetSample(template) is { } button && button.OptionType == type
            && (firstOption is not BasicOption basic || button is BasicOptionButton { TemplateId: var id } && id == basic.TemplateId));
        if (matchingTemplate == null)
            _log.Error($"SelectionScreen SelectionOptionButton for '{type.Name}' is missing!");
        return matchingTemplate;
    }

    static SelectionOptionButton GetSample(Template template) => template.Sample.Get<SelectionOptionButton>()!;

    [Screen(typeof(SelectionScreenData))]
    static SceneObject Screen()
    {
        var screen = new SelectionScreen { Layer = 1, HideOnBackgroundClick = true };
        SceneObject window = UiKit.Window(screen, 800, screen.TitleText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(),
            screen.Container = UiKit.Grid(3).FitToContent(),
            UiKit.Footer(screen.ConfirmButton = UiKit.Button("OK", Palette.Sun).Sized(width: 220)));
        screen.GridFitter = screen.Container.Get<GridLayoutFitter>()!;
        return window;
    }
}
