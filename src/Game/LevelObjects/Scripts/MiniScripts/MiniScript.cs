namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>A little behaviour that levels are wired up with.</summary>
public abstract class MiniScript : Component;
