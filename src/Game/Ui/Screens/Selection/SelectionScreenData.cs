namespace Mirevale.Ui.Screens.Selection;

/// <summary>Asks for one or several of some options, all of one class.</summary>
public class SelectionScreenData : IContainerData
{
    public string Title = "";
    public bool CanClose = true;
    public List<ISelectableOption> Options = [];

    /// <summary>Selected from the start.</summary>
    public List<ISelectableOption>? DefaultOptions;

    /// <summary>Gets them in the order in which they were selected.</summary>
    public Action<List<ISelectableOption>>? OnConfirmEvent;

    /// <summary>Without it, the class of the first option decides which buttons are shown.</summary>
    public Type? ExplicitOptionType;
    public int MinSelected = 1;
    public int MaxSelected = 1;
}
