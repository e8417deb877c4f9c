namespace Mirevale.LevelObjects.Props;

/// <summary>A prop without any behaviour of its own.</summary>
public class Prop : BaseProp;
