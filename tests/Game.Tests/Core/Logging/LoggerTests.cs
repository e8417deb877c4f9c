using Mirevale.Unused;
using LogLevel = Mirevale.Core.Logging.LogLevel;

namespace Mirevale.Tests.Core.Logging;

public sealed class LoggerTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();

    public void Dispose()
    {
        _lines.Dispose();
        Game.GameConfigId = "prod";
    }

    [Theory]
    [InlineData(LogLevel.All, "Debug Late Info Warning Error")]
    [InlineData(LogLevel.Debug, "Debug Late Info Warning Error")]
    [InlineData(LogLevel.Info, "Info Warning Error")]
    [InlineData(LogLevel.Warning, "Warning Error")]
    [InlineData(LogLevel.Error, "Error")]
    [InlineData(LogLevel.None, "")]
    public void Loggers_ignore_messages_below_their_level(LogLevel level, string expected)
    {
        var logger = new RecordingLogger();
        logger.SetLevel(level);

        logger.Debug("Debug");
        logger.DebugOptimized(() => "Late");
        logger.Info("Info");
        logger.Warning("Warning");
        logger.Error("Error");

        Assert.Equal(expected, string.Join(' ', logger.Messages));
    }

    [Fact]
    public void Log_lines_contain_name_tag_and_colour()
    {
        var logger = new EngineLogger("Game") { CustomInfoColor = new Color(1, 0.5f, 0, 0.5f) };
        logger.SetLevel(LogLevel.All);
        logger.Debug(null);
        logger.SetTag("net");
        logger.Debug("ready");
        logger.Info("ready");
        logger.Warning("slow");
        logger.Error("lost");
        new MLogger("Rope", new Color(1, 0, 0)).Log("torn");
        new Korvo.Core.EngineLogger("KorvoAds").Info("shown");

        Assert.Equal(
        [
            "[Game] ",
            "[Game] (net)ready",
            "<color=#FF8000>[Game] (net)ready</color>",
            "<color=#FFEB04>[Game] (net)<color=#FFEB04>slow</color></color>",
            "<color=#FF0000>[Rope] </color>torn",
            "[KorvoAds] shown",
        ], _lines.Infos);
        Assert.Equal(["[Game] (net)lost"], _lines.Errors);
    }

    [Theory]
    [InlineData("prod", "Client", LogLevel.Debug)]
    [InlineData("prod", "client", LogLevel.Warning)]
    [InlineData("prod", "Game", LogLevel.Warning)]
    [InlineData("test", "Client", LogLevel.All)]
    public void Log_levels_depend_on_the_game_configuration(string configId, string logger, LogLevel expected)
    {
        var manager = new LogManager("""{ "prod": { "DefaultLevel": "Warning", "Loggers": { "Client": "Debug" } } }""");
        Game.GameConfigId = configId;

        Assert.Equal(expected, manager.GetLogLevel(logger));
    }

    [Theory]
    [InlineData("""{ "prod": { "Loggers": {} } }""")]
    [InlineData("""{ "prod": { "DefaultLevel": "Info" } }""")]
    [InlineData("""{ "prod": { "DefaultLevel": "info", "Loggers": {} } }""")]
    [InlineData("""{ "prod": { "DefaultLevel": 2, "Loggers": {} } }""")]
    public void Invalid_log_configurations_throw(string json) => Assert.ThrowsAny<Exception>(() => new LogManager(json));

    [Theory]
    [InlineData("prod", LogLevel.Warning)]
    [InlineData("dev", LogLevel.Info)]
    public void The_log_configuration_has_default_levels(string configId, LogLevel expected)
    {
        Game.GameConfigId = configId;

        Assert.Equal(expected, LogManager.Inst.GetLogLevel("Game"));
    }

    class RecordingLogger : BaseLogger
    {
        public readonly List<object?> Messages = [];

        protected override void Log(object? msg, LogLevel level) => Messages.Add(msg);
    }
}
