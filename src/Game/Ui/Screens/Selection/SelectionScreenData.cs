namespace Mirevale.Ui.Screens.Selection;

/// <summary>Asks the player to choose one or more options. All must have the same type.</summary>
public class SelectionScreenData : IContainerData
{
    public string Title = "";
    public bool CanClose = true;
    public List<ISelectableOption> Options = [];
    public List<ISelectableOption>? DefaultOptions;   // selected when the screen opens
    public Action<List<ISelectableOption>>? OnConfirmEvent;   // receives the options in the order they were selected
    public Type? ExplicitOptionType;   // if null, the first option's type determines the buttons
    public int MinSelected = 1;
    public int MaxSelected = 1;
}
