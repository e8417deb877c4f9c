namespace Mirevale.Workshop.Browser;

/// <param name="args">The search settings, which are changed in place.</param>
public class SearchMapScreenData(MapSearchArgs args) : IContainerData
{
    public readonly MapSearchArgs Args = args;
    public readonly int InitialHash = args.GetHashCode();

    /// <summary>Called when the screen closes. The bool is true if the player wants to start a search.</summary>
    public Action<MapSearchArgs, bool>? OnCloseEvent;
}
