namespace Mirevale.Ui.Screens.Dialogs;

/// <param name="Picture">Not disposed when the screen closes.</param>
public record ViewImageScreenData(Texture Picture) : IContainerData;
