namespace Mirevale.Core.Logging;

/// <summary>The game's standard logger. Its level depends on its name and is set in "Debug/LogConfig".</summary>
public class EngineLogger : BaseLogger
{
    static readonly Color Yellow = Color.Parse("#FFEB04");

    readonly string _name;
    string _tag = "";

    public Color? CustomInfoColor;

    public EngineLogger(string name)
    {
        _name = name;
        SetLevel(LogManager.Inst.GetLogLevel(name));
    }

    public void SetTag(string? tag) => _tag = string.IsNullOrEmpty(tag) ? "" : $"({tag})";

    protected override void Log(object? msg, LogLevel level)
    {
        string text = $"{msg}";
        if (level == LogLevel.Warning && msg != null)
            text = text.Color(Yellow);
        string line = $"[{_name}] {_tag}{text}";

        switch (level)
        {
            case LogLevel.Debug:
                EngineLog.Info(line);
                break;
            case LogLevel.Info:
                EngineLog.Info(CustomInfoColor is { } color ? line.Color(color) : line);
                break;
            case LogLevel.Warning:
                EngineLog.Info(line.Color(Yellow));
                break;
            case LogLevel.Error:
                EngineLog.Error(line);
                break;
            default:
                throw new NotImplementedException($"Can't log at level {level}.");
        }
    }
}
