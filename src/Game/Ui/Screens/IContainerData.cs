namespace Mirevale.Ui.Screens;

/// <summary>The content of a screen. <see cref="ScreenManager"/> picks the screen by the type of its data.</summary>
public interface IContainerData;
