namespace Mirevale.DevTools.Sticks;

/// <summary>The stick editor's panel on the right, which can be hidden.</summary>
public class StickEditorUI : Component
{
    const float FadeTime = 0.2f, SlideTime = 0.15f;   // seconds

    public MButton MenuButton, CopyButton, RemoveButton, UndoButton, RedoButton;
    public UiGroup RightPanel;
    public SelectableButtonsContainer Descriptions;
    public Toggle FromAnimation, WorldSpace, Mirror;

    /// <summary>Says what is wrong with the description, if anything.</summary>
    public Label ErrorText;

    bool _panelIsShown = true;

    /// <summary>Activates the UI. Call this once the game has loaded its texts.</summary>
    public void Init(IEnumerable<DescriptionFile> files)
    {
        Object.Active = true;
        MenuButton.OnClickEvent += () => ShowRightPanel(_panelIsShown = !_panelIsShown);
        foreach (MButton button in new[] { CopyButton, RemoveButton, UndoButton, RedoButton })
            button.SetInteractiable(false);
        Descriptions.SetButtons([.. files.Select(AddButton)]);
    }

    void ShowRightPanel(bool show)
    {
        var rect = RightPanel.Get<UiRect>()!;
        Tween.Stop(RightPanel);
        RightPanel.TweenAlpha(show ? 1 : 0, FadeTime);
        Tween.Stop(rect);
        rect.TweenShift(new(show ? 0 : rect.Size.X, 0), SlideTime).With(show ? Ease.OutBack : Ease.InBack);
    }

    DescriptionButton AddButton(DescriptionFile file)
    {
        var button = Assets.Get<Template>("DevTools/Sticks/DescriptionButton")!.Create<DescriptionButton>(Descriptions.Object);
        button.Name.Text = button.Object.Name = file.Name;
        if (file.Description is { } description)
            button.Show(description);
        return button;
    }
}
