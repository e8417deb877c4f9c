namespace Mirevale.Ui.Screens.Selection;

/// <summary>Anything the player can choose from a list in <see cref="SelectionScreen"/>.</summary>
public interface ISelectableOption;
