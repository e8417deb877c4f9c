namespace Mirevale.Editor.Settings;

/// <summary>Edits the public fields of a record in place.</summary>
/// <param name="OnHide">Told once, when the player is done.</param>
public record EditObjectScreenData(string Title, object Target, Action? OnHide) : IContainerData;
