namespace Mirevale.LevelObjects.Explosives;

/// <summary>The only kind of explosive that fire sets off.</summary>
public class ExplosiveBarrel : Explosive;
