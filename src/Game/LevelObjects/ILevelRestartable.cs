namespace Mirevale.LevelObjects;

public interface ILevelRestartable
{
    /// <summary>Restores the object's initial state when the player returns to a checkpoint.</summary>
    void OnLevelRestart();
}
