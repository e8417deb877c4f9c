namespace Mirevale.Ui.Screens.Selection;

/// <summary>Anything that the selection dialog can list.</summary>
public interface ISelectableOption;
