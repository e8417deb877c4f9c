namespace Tolvar.Shared;

public enum SearchPeriod { All, Year, Month, Week, Today }
