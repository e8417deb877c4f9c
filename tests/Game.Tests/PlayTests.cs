using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Tests;

/// <summary>Wins every level, as a good player would.</summary>
public class PlayTests
{
    /// <summary>Dice and frames may fall as they like; the first play of each level earns all stars.</summary>
    static readonly (int Seed, int Rate, int Stars)[] Ways = [(1, 60, 3), (2, 60, 1), (3, 60, 1), (4, 60, 1), (5, 60, 1), (1, 30, 1), (1, 144, 1)];

    public static IEnumerable<object[]> Plays =>
        from file in Directory.GetFiles(Folder()).Order()
        from way in Ways
        select new object[] { Path.GetFileNameWithoutExtension(file), way.Seed, way.Rate, way.Stars };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Wins(string level, int seed, int rate, int stars)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, Rate = rate, Developer = true });
        Win(play);
        Assert.InRange(LevelManager.Inst.GetLevelData(level).BestStars, stars, 3);
    }

    /// <summary>The level that stands; its win screen then waits to be left.</summary>
    internal static void Win(Play play)
    {
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Follow(Path.Combine(Folder(), $"{Game.CurrentSceneName}.txt"));
        play.Until(() => GameSystem.inst.State == GameState.AfterGameplay, within: 30);
        play.Wait(5);
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Plays");
}
