namespace Mirevale.Editor.Settings;

/// <summary>Opens a screen for editing an object's public fields.</summary>
/// <param name="OnHide">Called when the player closes the screen.</param>
public record EditObjectScreenData(string Title, object Target, Action? OnHide) : IContainerData;
