namespace Mirevale.LevelObjects.Scripts;

/// <summary>A dustbin on an axle whirls the player round until he lets go.</summary>
public class Level18Helper : TrashBoxHelper;
