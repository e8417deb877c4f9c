using Mirevale.Unused;
using LogLevel = Mirevale.Core.Logging.LogLevel;

namespace Mirevale.Tests.Core.Logging;

public sealed class LoggerTests : IDisposable
{
    readonly EngineLines _lines = new();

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
    public void A_level_lets_through_itself_and_what_is_graver(LogLevel level, string expected)
    {
        var logger = new Listener();
        logger.SetLevel(level);

        logger.Debug("Debug");
        logger.DebugOptimized(() => "Late");
        logger.Info("Info");
        logger.Warning("Warning");
        logger.Error("Error");

        Assert.Equal(expected, string.Join(' ', logger.Heard));
    }

    [Fact]
    public void Lines_carry_name_tag_and_colour()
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
    public void Levels_come_from_the_profile_in_force(string configId, string logger, LogLevel expected)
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
    public void A_faulty_profile_fails(string json) => Assert.ThrowsAny<Exception>(() => new LogManager(json));

    [Theory]
    [InlineData("prod", LogLevel.Warning)]
    [InlineData("dev", LogLevel.Info)]
    public void The_packaged_profiles_hold_for_every_logger(string configId, LogLevel expected)
    {
        Game.GameConfigId = configId;

        Assert.Equal(expected, LogManager.Inst.GetLogLevel("Game"));
    }

    class Listener : BaseLogger
    {
        public readonly List<object?> Heard = [];

        protected override void Log(object? msg, LogLevel level) => Heard.Add(msg);
    }
}
