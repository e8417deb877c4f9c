namespace Mirevale.LevelObjects.Explosives;

/// <summary>The only kind of explosive that fire can set off.</summary>
public class ExplosiveBarrel : Explosive;
