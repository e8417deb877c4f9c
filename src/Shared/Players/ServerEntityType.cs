namespace Tolvar.Shared;

public enum ServerEntityType { None, Player, Map, Comment }
