using Mirevale.Core.Profiling;
using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Logging;

/// <summary>Provides each logger's level. Loggers only read their level when they are created, so later changes don't affect existing ones.</summary>
public class LogManager
{
    static LogManager? _inst;

    readonly Dictionary<string, LogConfig> _configs = [];

    public static LogManager Inst
    {
        get
        {
            if (_inst == null)
                InitConfig();
            return _inst!;
        }
    }

    public static void InitConfig()
    {
        LoadProfiler.Mark("LogManager start");
        LoadProfiler.Mark("LogManager Init");
        TextAsset config = Assets.Get<TextAsset>("Debug/LogConfig") ?? throw new FileNotFoundException("Debug/LogConfig");
        LoadProfiler.Mark("LogManager Resources");
        _inst = new LogManager(config.Text);
        LoadProfiler.Mark("LogManager parse");
    }

    internal LogManager(string json)
    {
        foreach ((string id, JToken? config) in JObject.Parse(json))
        {
            _configs[id] = new LogConfig { DefaultLevel = ParseLevel(config!["DefaultLevel"]) };
            foreach ((string name, JToken? level) in (JObject)config["Loggers"]!)
                _configs[id].Loggers[name] = ParseLevel(level);
        }
    }

    /// <summary>Returns a logger's level. Everything is logged if there is no <see cref="LogConfig"/> for the current game configuration.</summary>
    public LogLevel GetLogLevel(string loggerName)
    {
        if (!_configs.TryGetValue(Game.GameConfigId, out LogConfig? config))
            return LogLevel.All;
        return config.Loggers.TryGetValue(loggerName, out LogLevel level) ? level : config.DefaultLevel;
    }

    static LogLevel ParseLevel(JToken? name) => name is { Type: JTokenType.String }
        ? Enum.Parse<LogLevel>((string)name!)
        : throw new FormatException($"'{name}' isn't a log level.");
}
