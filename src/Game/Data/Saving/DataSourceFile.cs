namespace Mirevale.Data.Saving;

/// <summary>A packaged file of default values.</summary>
public record DataSourceFile(string Name, string Text);
