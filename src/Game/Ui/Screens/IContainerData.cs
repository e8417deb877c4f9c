namespace Mirevale.Ui.Screens;

/// <summary>A screen's content. Its type tells <see cref="ScreenManager"/> which screen to open.</summary>
public interface IContainerData;
