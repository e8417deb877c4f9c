namespace Tolvar.Shared;

/// <summary>A page's position in a list of maps. Indices start at 0, and the end index is inclusive.</summary>
public class SearchMapsPageData
{
    public int TotalResults;
    public int StartIndex;
    public int EndIndex;
    public int PageSize;
    public int PageIndex;
}
