namespace Mirevale.Data.Saving;

/// <summary>The contents of a save file. Each field is a separate part of the save.</summary>
public abstract class DataContainer;
