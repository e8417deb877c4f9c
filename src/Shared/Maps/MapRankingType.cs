namespace Tolvar.Shared;

public enum MapRankingType { None, Trending, BestWeek, BestAll, Recent, Search, Owned, Featured }
