namespace Mirevale.Data.Saving;

/// <summary>A file with default values for saves.</summary>
public record DataSourceFile(string Name, string Text);
