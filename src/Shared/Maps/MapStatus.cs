namespace Tolvar.Shared;

public enum MapStatus { Public, Hidden }
