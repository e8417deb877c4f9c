namespace Mirevale.Maps.Properties;

/// <summary>The two stages of an edit: before the value changes, and after the change and everything it causes.</summary>
public enum EditStage
{
    None = 0,
    Start = 1,
    End = 2,
}
