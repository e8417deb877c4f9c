namespace Mirevale.Workshop.Browser;

/// <param name="args">Changed in place.</param>
public class SearchMapScreenData(MapSearchArgs args) : IContainerData
{
    public readonly MapSearchArgs Args = args;
    public readonly int InitialHash = args.GetHashCode();

    /// <summary>Called when the screen closes. The bool is whether to start a search.</summary>
    public Action<MapSearchArgs, bool>? OnCloseEvent;
}
