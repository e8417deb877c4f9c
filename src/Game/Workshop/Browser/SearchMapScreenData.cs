namespace Mirevale.Workshop.Browser;

/// <param name="args">Changed in place.</param>
public class SearchMapScreenData(MapSearchArgs args) : IContainerData
{
    public readonly MapSearchArgs Args = args;
    public readonly int InitialHash = args.GetHashCode();

    /// <summary>Tells whether there is something to search for.</summary>
    public Action<MapSearchArgs, bool>? OnCloseEvent;
}
