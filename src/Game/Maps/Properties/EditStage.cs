namespace Mirevale.Maps.Properties;

/// <summary>An edit is announced before the value changes, and again when all that follows from it is done.</summary>
public enum EditStage
{
    None = 0,
    Start = 1,
    End = 2,
}
