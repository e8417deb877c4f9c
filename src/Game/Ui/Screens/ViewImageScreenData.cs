namespace Mirevale.Ui.Screens;

/// <param name="Picture">Stays with whoever shows it.</param>
public record ViewImageScreenData(Texture Picture) : IContainerData;
