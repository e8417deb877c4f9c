namespace Mirevale.Gameplay;

/// <summary>What a star is earned for.</summary>
public enum LevelStarType
{
    Completion = 0,
    Health = 1,
    Time = 2,
}
