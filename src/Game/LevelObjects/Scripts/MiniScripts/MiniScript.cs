namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>A small building block that connects events and actions in a level.</summary>
public abstract class MiniScript : Component;
