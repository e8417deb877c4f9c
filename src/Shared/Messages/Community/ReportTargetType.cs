namespace Tolvar.Shared;

public enum ReportTargetType { Player, Map, Comment }
