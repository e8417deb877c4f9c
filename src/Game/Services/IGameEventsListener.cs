namespace Mirevale.Services;

/// <summary>Hears of what happens in the game.</summary>
public interface IGameEventsListener;
