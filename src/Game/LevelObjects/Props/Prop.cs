namespace Mirevale.LevelObjects.Props;

/// <summary>One that does nothing of its own.</summary>
public class Prop : BaseProp;
