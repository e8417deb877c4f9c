namespace Mirevale.LevelObjects;

public interface ILevelRestartable
{
    /// <summary>Everything is as it was when the level began.</summary>
    void OnLevelRestart();
}
