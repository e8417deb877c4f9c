namespace Tolvar.Shared;

/// <summary>The page of a list of maps. Indices count from 0, the end is part of it.</summary>
public class SearchMapsPageData
{
    public int TotalResults;
    public int StartIndex;
    public int EndIndex;
    public int PageSize;
    public int PageIndex;
}
