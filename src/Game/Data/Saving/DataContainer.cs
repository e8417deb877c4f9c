namespace Mirevale.Data.Saving;

/// <summary>The contents of a save file. Each field is one part of the save, under its own name.</summary>
public abstract class DataContainer;
