namespace Mirevale.LevelObjects.Scripts;

/// <summary>Spins the player around on a dustbin until they let go.</summary>
public class Level18Helper : TrashBoxController;
