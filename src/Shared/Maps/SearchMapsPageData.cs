namespace Tolvar.Shared;

/// <summary>The position of a page within a list of maps. Indices start at 0, and the end is inclusive.</summary>
public class SearchMapsPageData
{
    public int TotalResults;
    public int StartIndex;
    public int EndIndex;
    public int PageSize;
    public int PageIndex;
}
