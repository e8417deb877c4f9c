namespace Mirevale.LevelObjects.Explosives;

/// <summary>Fire sets off this kind alone.</summary>
public class ExplosiveBarrel : Explosive;
