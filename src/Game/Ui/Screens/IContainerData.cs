namespace Mirevale.Ui.Screens;

/// <summary>What a screen shows; its class names the screen.</summary>
public interface IContainerData;
