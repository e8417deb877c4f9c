namespace Mirevale.Editor.Settings;

/// <summary>Opens a screen that edits the public fields of an object.</summary>
/// <param name="OnHide">Called when the player closes the screen.</param>
public record EditObjectScreenData(string Title, object Target, Action? OnHide) : IContainerData;
