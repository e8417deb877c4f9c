namespace Mirevale.Ui.Screens.Dialogs;

/// <param name="Picture">Stays with whoever shows it.</param>
public record ViewImageScreenData(Texture Picture) : IContainerData;
