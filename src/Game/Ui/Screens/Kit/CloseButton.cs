namespace Mirevale.Ui.Screens.Kit;

/// <summary>Closes the screen that it stands on; Escape presses it.</summary>
public class CloseButton : MButton;
