namespace Tolvar.Shared;

public enum MapDifficultyType { Easy, Medium, Hard, Expert, Impossible }
