namespace Mirevale.Maps.Properties;

/// <summary>The stages of an edit: one before the value changes, and one after everything that results from it.</summary>
public enum EditStage
{
    None = 0,
    Start = 1,
    End = 2,
}
