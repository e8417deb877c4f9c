namespace Tolvar.Shared;

public enum SortDirection { Descending, Ascending }
