namespace Mirevale.Ui.Screens.Kit;

/// <summary>A button that closes its screen. Escape presses it.</summary>
public class CloseButton : MButton;
