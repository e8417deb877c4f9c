namespace Tolvar.Shared;

public enum MapSortStrategy { None, AvgRating, CreatedAt, DownloadCount, WeightedRating, Price }
